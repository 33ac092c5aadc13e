using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The first steps of a new player, as he sees them at home.</summary>
public sealed class GuideTests : IDisposable
{
    private readonly OwnServer own = new(hasScreens: true);

    public void Dispose() => own.Dispose();

    private static SceneObject Home => UIManager.Ins.Object.Child("Screens/Home");

    [Fact]
    public void It_shows_where_to_go_and_pays_for_what_is_done_there()
    {
        const int torvin = 11000001;
        own.Happen(player =>
        {
            player.Part<Guide>().Step = 2;
            own.Server.World.Gains.Give(player, Gains.Gold, 500);
            own.Server.World.Gains.Give(player, torvin, 10);
        });
        own.LogIn();
        Assert.True(GameManager.Ins.HasUpgrade());

        // Only the way to the heroes can be touched now.
        var mask = Home.Child("Mask");
        PressUntil(Key.K, () => mask.Active);
        own.Host.Key(Key.B);
        own.Host.Run(0.1);
        Assert.True(Home.Active);
        PressUntil(Key.Escape, () => !mask.Active);
        PressUntil(Key.K, () => mask.Active);
        PressUntil(Key.H, static () => !Home.Active);
        own.Settle();
        Assert.Equal(2, Login.curTutorialStage);

        int gold = Login.gold;
        own.Do(ZyQUIEvent.HeroUpgradeQuality, torvin, 10);
        Assert.Equal(3, Login.curTutorialStage);
        Assert.True(Login.gold != gold);
        // The hero's moment is his own: home hands the prize over.
        Assert.Empty(DataManager.GameData.CommonReward);
        PressUntil(Key.Escape, static () => Home.Active);
        own.Until(static () => UIManager.Ins.Object.Child("Screens/Reward").Alive() is { Active: true });
        Assert.Contains(DataManager.GameData.CommonReward, static reward => reward.Type == CommonRewardType.TutorialReward);

        // The next one asks for no more than a look.
        PressUntil(Key.Enter, static () => DataManager.GameData.CommonReward.Count == 0);
        PressUntil(Key.M, static () => !Home.Active);
        own.Settle();
        Assert.Equal(4, Login.curTutorialStage);
    }

    [Fact]
    public void Who_knows_his_way_sees_the_same_news_once_a_season()
    {
        static bool IsShown() => UIManager.Ins.Object.Child("Screens/News").Alive() is { Active: true };
        own.Host.Run(1);
        Assert.False(IsShown());
        own.Happen(static player => player.Part<Guide>().Step = 7);
        Login.GotoLogin();
        own.Host.Run(0.1);
        own.LogIn();
        own.Until(IsShown);
        PressUntil(Key.Escape, static () => !IsShown());
        own.Host.Run(1);
        Assert.False(IsShown() || NewsScreen.TakeDaily());

        // On another day.
        Prefs.SetText($"FirstOpenInToday{own.Id}", "2020-01-01T12:00:00");
        Assert.False(NewsScreen.TakeDaily());
        Login.userData.seasonId++;
        Assert.True(NewsScreen.TakeDaily());
    }

    [Fact]
    public void No_news_cover_the_page_that_the_last_step_leads_to()
    {
        own.Happen(static player => player.Part<Guide>().Step = 6);
        Login.GotoLogin();
        own.Host.Run(0.1);
        own.LogIn();
        PressUntil(Key.F, static () => !Home.Active);
        own.Until(static () => GuideHint.IsOver);
        PressUntil(Key.Escape, static () => Home.Active);
        own.Host.Run(1);
        Assert.False(UIManager.Ins.Object.Child("Screens/News").Alive() is { Active: true });

        // But on another day.
        Prefs.SetText($"FirstOpenInToday{own.Id}", "2020-01-01T12:00:00");
        Assert.True(NewsScreen.TakeDaily());
    }

    /// <summary>While something is on its way to the server, keys do as little as fingers.</summary>
    private void PressUntil(Key key, Func<bool> isDone) => own.Until(() =>
    {
        if (isDone())
            return true;
        own.Host.Key(key);
        own.Host.Frame();
        return isDone();
    });
}
