using Engine;
using ZyQ;
using ZyQBase;

namespace Desktop.Scenes;

/// <summary>A page as somebody sees it who has played for a month.</summary>
public abstract class AccountPage : TestScene
{
    protected abstract string Path { get; }

    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<ShowsAccountPage>().Path = "Prefab/UI/Screens/" + Path;
    }
}

public sealed class HeroList : AccountPage
{
    protected override string Path => "Heroes/Heroes";
}

public sealed class OneHero : AccountPage
{
    protected override string Path => "Heroes/Hero";
}

public sealed class FullBag : AccountPage
{
    protected override string Path => "Bag/Bag";
}

public sealed class OneCard : AccountPage
{
    protected override string Path => "Records/PlayerCard";
}

public sealed class OneReport : AccountPage
{
    protected override string Path => "Records/Report";
}

public sealed class RankingLists : AccountPage
{
    protected override string Path => "Records/Rankings";
}

public sealed class SomethingNew : AccountPage
{
    protected override string Path => "Heroes/Unlocked";
}

public sealed class ShowsAccountPage : Component
{
    public string Path { get; set; } = "";

    protected override void OnStart()
    {
        MonthOld.Enter();
        ScreenShelf.Of(Object).Open(Path);
        // No server answers here.
        Later(0.5f, static () => UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerDataSuccess));
        Later(0.5f, static () => UIEventSystem.DispachEvent(ZyQUIEvent.RankTopNSuccess));
    }
}

/// <summary>What a server tells of a player who has been here for a month.</summary>
public static class MonthOld
{
    public static void Enter()
    {
        Login.OnGetUserInfo(new game.UserInfoNtf
        {
            userId = 100001, roleName = "Rowan", level = 14, exp = 4700, gold = 3150, diamond = 240, ruby = 12, icon = 104, iconFrame = 202,
            country = 1, lastHeroId = 11000001, create = 1,
        });
        var heroes = new game.HeroInfoNtf();
        int[] quality = [4, 2, 1, 5];
        for (int i = 0; i < quality.Length; i++)
        {
            int hero = 11000001 + i;
            heroes.heros.Add(new game.Hero
            {
                heroId = hero, quality = quality[i], stars = 60 - i * 17, haveCardCount = 5 - i, defSkinId = 12000101 + i * 100, defWeaponId = 13000101 + i * 100,
                defHeadWearId = i == 0 ? 14000101 : 14000001, defForceId = i == 0 ? 15000301 : 15000001,
            });
            heroes.skins.Add(new game.Skin { skinId = 12000101 + i * 100 });
            heroes.weapons.Add(new game.Weapon { weaponId = 13000101 + i * 100, weaponLv = 2, weaponCount = 3 });
        }
        heroes.skins.Add(new game.Skin { skinId = 12000102 });
        heroes.headwears.AddRange([new game.HeadWear { headWearId = 14000001 }, new game.HeadWear { headWearId = 14000101 }]);
        heroes.forces.AddRange([new game.Force { forceId = 15000001 }]);
        Login.OnHeroInfo(heroes);
        var bag = new game.BagInfoNtf();
        int[] items = [24000011, 24000012, 24000013, 24000014, 24000021, 24000022, 24000023, 24000035, 24000036];
        for (int i = 0; i < items.Length; i++)
            bag.items.Add(new game.Item { uuid = i + 1, itemId = items[i], count = 1 + i * 5 % 7, dateTime = 1 });
        Login.OnBagInfo(bag);
        TellRecords();
    }

    private static void TellRecords()
    {
        var data = DataManager.GameData;
        var names = new RandomPlayerName();
        var card = data.PlayerData[0];
        (card.RoleName, card.Level, card.RoleIcon, card.IconFrame, card.Country, card.GuildName, card.SeasonScore) = ("Rowan", 14, 104, 202, 1, "Mossbeards", 87);
        (card.HeroCount, card.SkinCount, card.WeaponCount, card.LikeCount, card.AmountRound, card.WinRate, card.ForceRound, card.ForceWinRate) = (4, 5, 4, 23, 112, 58, 40, 47);
        foreach (var medal in data.AchievementInfo)
            medal.AchievementLevel = (AchievementLevel)(medal.Id % 4);
        foreach (int id in new[] { 3, 6 })
        {
            var medal = data.GetAchievementInfoById(id);
            card.HonorPresent.Add(new HonorPresent { Id = id, Icon = id == 3 ? medal.HardAchievementRes : medal.MidAchievementRes, Name = Lang.Text(medal.EasyNameId) });
        }
        data.Add(new PlayerDataDungeon { TotalRound = 31, Dominate = 6 });
        ReportPage.Open(new PlayerFightData { BId = "1", FightResult = FightResult.Win, GameMode = (int)game.GameMode.MOBA }, 1);
        for (int i = 0; i < 12; i++)
        {
            var mode = (game.GameMode)(i % 3);
            data.Add(new PlayerFightData
            {
                BId = i.ToString(), HeroId = 11000001 + i % 6, FightResult = (FightResult)(1 + i % 2), GameMode = (int)mode, Rank = mode == game.GameMode.GANK ? 1 + i % 4 : 0,
                MVP = i % 4 == 0, Kill = i * 3 % 11, Death = i * 5 % 7, Assist = i * 7 % 12, DateTimeStr = Lang.Text(10015),
            });
            data.Add(new PlayerParticularFR
            {
                userId = i, PlayerNmae = names.Name(), HeroIcon = data.HeroInfo[i % 6].BattleIcon, Camp = i < 3 ? BuildingCamp.Blue : BuildingCamp.Red, Kill = i, Death = 5 - i / 3, Assist = i * 2,
                CryStalCount = i * 4, Grade = "7.4", MVP = i == 2, DurationTime = "7:12", Honour = i % 2 == 0 ? ["Honor_MostKill", "Honor_Assist"] : [],
            });
            data.Add(new RankingRank
            {
                UserId = 100000 + i, RoleName = names.Name(), RoleIcon = 100 + i % 7, IconFrame = 200 + i % 6, Ranking = i + 1, ChampionCount = 300 - i * 17, ComeFrom = 1 + i % 5, UnionName = i % 3 == 0 ? "Mossbeards" : "",
            });
        }
        foreach (var hero in data.Hero)
            data.Add(new CommonHeroRank { Id = hero.HeroId, RankIcon = hero.RankIcon, RankDescribe = hero.RankDescribe, Stars = hero.Stars, Quality = hero.Quality, EquipRound = 30, WinTimes = 17, WinMVP = 5 });
        data.GetWeaponById(13000101).IsFirstGet = true;
        Login.playerRanking = 4;
    }
}
