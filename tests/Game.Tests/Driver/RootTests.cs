/*
 * Checks the services that GameManager and its neighbours offer around a battle: picture size,
 * camera and view, rosters, hero values, ranks, loading tips and settings. Most tests call one
 * method directly on the manager of a TestBattle and compare the result with configuration data or
 * worked numbers. Settings are also written to Prefs, which outlive the battle, so Dispose removes
 * those keys before the next test reads them.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

public sealed class RootTests : IDisposable
{
    private readonly TestBattle battle = new();

    public void Dispose()
    {
        foreach (string key in new[] { "Smooth", "RouletteOffset", "UpAndDownRouletteOffset", "SkillIndicatorMoveCoeff", $"FirstOpenInToday{TestBattle.MainUser}" })
            Prefs.Delete(key);
        battle.Dispose();
    }

    private GameManager Root => battle.Root;

    /// <summary>
    /// The long side comes out at about 1.78 times the short one, as in 1335 by 750, whatever the
    /// shape of the device. The flag alone decides which side is long: 2340 by 1080 with portrait
    /// set gives 606 by 1080.
    /// </summary>
    [Theory]
    [InlineData(2340, 1080, true, 606, 1080)]
    [InlineData(1080, 1920, false, 1335, 750)]
    [InlineData(640, 960, false, 961, 539)]
    public void The_picture_fits_the_device(int width, int height, bool portrait, int fitWidth, int fitHeight) =>
        Assert.Equal((fitWidth, fitHeight), GameManager.FitResolution(width, height, portrait));

    [Fact]
    public void The_camera_comes_back_when_it_drifts_and_outlives_its_hero()
    {
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        Root.MainCameraSetParent(me.Transform);
        var home = Root.mainCamera.Transform.LocalPosition;
        // A drift of 15 is tolerated and left as it is, while 20 sends the camera straight back to
        // its starting place.
        Root.mainCamera.Transform.LocalPosition = home + new Vec3(15, 0);
        Root.CorrectCameraPos();
        Assert.Equal(15, Root.mainCamera.Transform.LocalPosition.X, 3);
        Root.mainCamera.Transform.LocalPosition = home + new Vec3(20, 0);
        Root.CorrectCameraPos();
        Assert.Equal(home, Root.mainCamera.Transform.LocalPosition);

        // The camera hangs below the hero at this point, so clearing the battle must not take it
        // along with him.
        Root.ClearAllStuff();
        battle.Draw();
        Assert.NotNull(Root.mainCamera.Alive());
    }

    [Fact]
    public void The_view_includes_its_edge()
    {
        Assert.False(Root.InMainPlayerView(0, 0));
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        Root.mainCamera.Transform.Position = new Vec3(300, 300, -500);
        // A range of 200 by 100 around the camera at (300, 300) covers x from 200 to 400 and y
        // from 250 to 350. The corner (400, 350) still counts as inside, and 400.5 does not.
        Root.mainPlayerViewRange = new Box2(0, 0, 200, 100);
        Assert.True(Root.InMainPlayerView(400, 350));
        Assert.False(Root.InMainPlayerView(400.5f, 350));
        Assert.True(Root.IsMe(me));
        Assert.False(Root.IsMe(battle.AddHero("Hero_Wrenna", Camp.Red, 350, 300, 7)));
    }

    [Fact]
    public void Whoever_widens_his_window_sees_more()
    {
        battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        Root.mainCamera.Transform.Position = new Vec3(300, 300, -500);
        Root.UpdateCamera();
        Assert.False(Root.InMainPlayerView(900, 300));
        // The point at 900 lies 600 to the right of the camera. It comes into view after
        // UpdateCamera has run again with the wider window.
        battle.Host.Width = battle.Host.Height * 21 / 9;
        Root.UpdateCamera();
        Assert.True(Root.InMainPlayerView(900, 300));
    }

    /// <summary>
    /// Outside the abyss the player is shown as blue, even though his list is passed first. In
    /// ABYSMGANK the first list stays red, and he with it.
    /// </summary>
    [Fact]
    public void Rosters_keep_their_colours_only_in_the_abyss()
    {
        var mine = new List<game.UserGameInfo> { new() { userId = TestBattle.MainUser, heroId = 1 } };
        var others = new List<game.UserGameInfo> { new() { userId = 7 }, new() { userId = 8 } };
        Root.SetCutGameModeType(game.GameMode.MOBA);
        Match.SetMatchInfoFromUserGameInfo(mine, others);
        Assert.Equal(Camp.Blue, Match.GetMatchMainPlayerCamp());
        // The player himself starts loading at 0, while the opponent looked up here already stands
        // at 100. Places in a camp count from 0, so with two opponents index 2 finds nobody and
        // gives null.
        Assert.Equal(0, Match.GetMatchInfo(TestBattle.MainUser).loadingProcess);
        Assert.Equal(100, Match.GetMatchInfo(Camp.Red, 1).loadingProcess);
        Assert.Null(Match.GetMatchInfo(Camp.Red, 2));
        Root.SetCutGameModeType(game.GameMode.ABYSMGANK);
        Match.SetMatchInfoFromUserGameInfo(mine, others);
        Assert.Equal(Camp.Red, Match.GetMatchMainPlayerCamp());
    }

    [Fact]
    public void Quality_raises_a_heros_values()
    {
        var hero = DataManager.GameData.HeroInfo[0];
        var steps = DataManager.GameData.GetHeroQualityConfigByHeroId(hero.Id);
        int attack = 0, hp = 0, speed = 0, strike = 0, damage = 0;
        Login.GetHeroAttribut(hero.Id, 3, ref attack, ref hp, ref speed, ref strike, ref damage);
        // Quality 3 adds the first three steps of the hero's table to his base value.
        Assert.Equal(hero.Attack + steps.AttackDamage.Take(3).Sum(), attack);
        Assert.Equal(hero.HP + steps.HealthPoint.Take(3).Sum(), hp);
        // An unknown hero leaves the ref arguments untouched, so the caller keeps whatever he
        // passed in.
        attack = -1;
        Login.GetHeroAttribut(-5, 3, ref attack, ref hp, ref speed, ref strike, ref damage);
        Assert.Equal(-1, attack);
    }

    [Fact]
    public void Stars_climb_the_ranks_and_pile_up_on_the_last()
    {
        var ranks = DataManager.GameData.HeroRankConfig;
        var first = DataManager.GameData.GetHeroRankConfigByRank(1);
        // One star more than the first step needs moves on to the second step with 1 star shown.
        // If the first step took 3 stars, 4 would give that result.
        Login.GetStarsSegment(first.RankStars[0] + 1, out string icon, out int stars, out int shown, out _);
        Assert.Equal((first.RankIcon[1], first.RankStars[1], 1), (icon, stars, shown));
        // No step follows the last rank, so the surplus is not used up and shows as one large
        // number.
        Login.GetStarsSegment(1_000_000, out icon, out _, out shown, out _);
        Assert.Equal(DataManager.GameData.GetHeroRankConfigByRank(ranks.Count).RankIcon[0], icon);
        Assert.True(shown > 900_000);
    }

    [Fact]
    public void Tips_come_once_each()
    {
        int mode = DataManager.GameData.LoadingTipsInfo[0].Type;
        // Tips of type 99 belong to every mode and count along with the mode's own. After that
        // many calls each has come once, and the next call must repeat one of them.
        int count = DataManager.GameData.LoadingTipsInfo.Count(tip => tip.Type == mode || tip.Type == 99);
        var shown = Enumerable.Range(0, count).Select(_ => Root.LoadTipsId(mode)).ToList();
        Assert.Equal(count, shown.Distinct().Count());
        Assert.Contains(Root.LoadTipsId(mode), shown);
    }

    [Fact]
    public void Steps_are_kept_back_only_for_who_asks_for_it()
    {
        Root.Smooth = 1;
        // As in a battle on this machine.
        GameLogicProcess.cacheframe = 0;
        // Setting the value it already has changes nothing, so cacheframe stays at 0. Going
        // through 0 first makes the following 1 a real change, which is then applied.
        Settings.Set(Setting.SteadyLine, Settings.Get(Setting.SteadyLine));
        Assert.Equal(0, GameLogicProcess.cacheframe);
        Settings.Set(Setting.SteadyLine, 0);
        Settings.Set(Setting.SteadyLine, 1);
        Assert.Equal(1, GameLogicProcess.cacheframe);
    }

    [Fact]
    public void Settings_are_clamped_and_kept()
    {
        Root.RouletteOffset = 80;
        Root.UpAndDownRouletteOffset = -7;
        Root.SkillIndicatorMoveCoeff = 0.7f;
        Root.Smooth = 3;
        // 80 is cut to 50 and -7 to -1.5, while 0.7 lies within its limits and is kept. Smooth
        // goes straight through to cacheframe.
        Assert.Equal((50f, -1.5f, 0.7f, 3), (Root.RouletteOffset, Root.UpAndDownRouletteOffset, Root.SkillIndicatorMoveCoeff, GameLogicProcess.cacheframe));
        Root.SkillIndicatorMoveCoeff = 0.8f;
        Assert.Equal(DataManager.Constant.SkillIndicatorMoveCoeffMax, Root.SkillIndicatorMoveCoeff);
        Assert.False(Root.SmoothBool);
        // The first call of the day also marks the day as seen for this user, which is why the
        // second one answers false.
        Assert.True(Root.CheckFirstOpenInToday());
        Assert.False(Root.CheckFirstOpenInToday());
    }
}
