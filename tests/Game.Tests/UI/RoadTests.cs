/*
 * Plays through the real program from login to menu, battle, settlement, replays and quitting,
 * with taps and keys on its screens. The constructor logs in alone, so each test begins in the
 * menu. Tap finds a widget's centre and sends a touch there, followed by a frame; WaitFor runs
 * frames until the main machine reaches a state, and State reads that machine. Since battle,
 * folders and guests are reached through static members, tests that change them have to put them
 * back.
 */
using System.IO;
using Desktop.Scenes;
using Engine.Tests;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>The program as a player walks through it, with taps and keys on its real screens.</summary>
public sealed class RoadTests : IDisposable
{
    private readonly HeadlessHost host;

    public RoadTests()
    {
        host = FreshGame.Begin();
        new Play().Build();
        WaitFor("Login", 5);
        // Nobody answers: the offer to play alone comes after a while.
        host.Run(2.1);
        Tap("Login/Alone");
        WaitFor("Menu", 1);
    }

    public void Dispose()
    {
        // HasGuests is static and outlives the scene; left at true it would make quitting ask for
        // guests in later tests.
        AskToQuit.HasGuests = static () => false;
        GameScene.Reset();
    }

    /// <summary>
    /// Gives null while there is no UIManager or no machine, so WaitFor can poll it without
    /// failing.
    /// </summary>
    private static string State => Machine.Find(UIManager.Ins?.Object, UIManager.MainMachine)?.ActiveState;

    private static GameManager Root => GameManager.Ins;

    [Fact]
    public void Keys_are_read_once()
    {
        var readers = new List<KeyControls>();
        UIManager.Ins.Object.GetAll(readers);
        // A second reader would act on the same key press again.
        Assert.Equal(1, readers.Count);
    }

    [Fact]
    public void From_the_menu_through_a_battle_to_the_settlement_and_again()
    {
        Tap("Menu/Page/Stage/Hero_Vesk");
        Tap("Menu/Page/Bots/Tough");
        Tap("Menu/Page/Hero/Play");
        Assert.Equal("Loading", State);
        WaitFor("Battle", 8);
        Assert.Equal("Hero_Vesk", Root.mainPlayer.resId);
        Assert.Equal(AIDifficultyLevel.Master, Root.practiceDifficultyLevel);
        Assert.True(UIBattle.Ins.Active);

        host.Key(Key.Escape);
        host.Frame();
        Assert.Equal("BattleMenu", State);
        // The battle runs on behind its menu, so the step count has to rise, while Space and D
        // must neither close the menu nor change the state.
        int step = GameLogicProcess.FrameCount;
        host.Key(Key.Space);
        host.Key(Key.D);
        host.Run(0.5);
        Assert.Equal("BattleMenu", State);
        Assert.True(GameLogicProcess.FrameCount > step);
        Tap("BattleMenu/Box/GoOn");
        Assert.Equal("Battle", State);

        Root.EndRound(RoundResult.Win);
        WaitFor("Settlement", 12);
        Assert.Equal(Lang.Text(120), Screen("Settlement/Page/Title").Read());

        // Counted before the next line spoils playerCount; the second battle must come up with
        // this number again and not with one player.
        int players = ActorManager.GetPlayers().Count;
        // What a settlement with other teams would leave behind.
        Root.playerCount = 1;
        Tap("Settlement/Page/Again");
        WaitFor("Battle", 8);
        Assert.Equal("Hero_Vesk", Root.mainPlayer.resId);
        Assert.Equal(players, ActorManager.GetPlayers().Count);

        host.Key(Key.Escape);
        host.Frame();
        Tap("BattleMenu/Box/Leave");
        Assert.Equal("Menu", State);
        Assert.Empty(ActorManager.GetPlayers());
        // A display that is destroyed and one that is merely hidden both count as gone.
        Assert.False(UIBattle.Ins.Alive()?.Active ?? false);
    }

    /// <summary>
    /// Ties the place in Choices.Modes, the mode and the name of the card together, as the names
    /// differ: the card for AbysmDungeon is called Abyss.
    /// </summary>
    [Theory]
    [InlineData(1, GameModeType.ForceRite, "ForceRite")]
    [InlineData(2, GameModeType.Dungeon, "Dungeon")]
    [InlineData(3, GameModeType.AbysmDungeon, "Abyss")]
    public void Each_card_leads_through_its_mode(int index, GameModeType mode, string card)
    {
        Assert.Equal(mode, Choices.Modes[index]);
        Tap("Menu/Page/Modes/" + card);
        host.Key(Key.Enter);
        WaitFor("Battle", 8);
        Assert.Equal(mode, Root.CurGameMode);
        int players = ActorManager.GetPlayers().Count;

        Root.EndRound(RoundResult.Lose);
        WaitFor("Settlement", 12);
        var rows = new List<SettlementRow>();
        Screen("Settlement").GetAllInChildren(rows);
        // The settlement has one row for each player, so the number taken during the battle must
        // return here.
        Assert.Equal(players, rows.Count);
        host.Key(Key.Escape);
        WaitFor("Menu", 1);
        Assert.Null(Root.gameMode);
    }

    [Fact]
    public void A_battle_is_saved_watched_again_and_deleted()
    {
        string before = Folders.Writable;
        // Records go to a folder of their own, so the list holds just the one battle saved here,
        // which the calls of Single below depend on.
        Folders.Writable = Directory.CreateTempSubdirectory("records").FullName;
        try
        {
            Tap("Menu/Page/Hero/Play");
            WaitFor("Battle", 8);
            host.Run(4);
            // Read before the replay starts, because the replay's digest for step 40 is later
            // fetched by the same call.
            Assert.True(BattleDigests.TryGet(40, out var fought));
            Root.EndRound(RoundResult.Win);
            WaitFor("Settlement", 12);
            Tap("Settlement/Page/Keep");
            Tap("Settlement/Page/Menu");
            WaitFor("Menu", 1);

            Tap("Menu/Page/Replays");
            Tap(RecordRows().Single().watch.Object);
            WaitFor("Battle", 8);
            Tap("BattleCorner/Replay/Speed");
            host.Run(2);
            Assert.True(BattleDigests.TryGet(40, out var watched));
            // The same digest at step 40 means that the replay has computed the same battle up to
            // there.
            Assert.Equal(fought.value, watched.value);
            Tap("BattleCorner/Replay/Pause");
            int step = GameLogicProcess.FrameCount;
            host.Run(0.5);
            // A paused replay must stand still to the step, unlike the battle behind its menu.
            Assert.Equal(step, GameLogicProcess.FrameCount);

            host.Key(Key.Escape);
            host.Frame();
            Tap("BattleMenu/Box/Leave");
            Tap("Menu/Page/Replays");
            Tap(RecordRows().Single().delete.Object);
            // Escape answers the question with no: the state stays Records, and the next Single
            // finds the row still there. The deletion goes through with OK alone.
            host.Key(Key.Escape);
            host.Run(0.1);
            Assert.Equal("Records", State);
            Tap(RecordRows().Single().delete.Object);
            host.Run(0.1);
            Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
            Assert.Empty(RecordRows());
        }
        finally
        {
            // The deletion has to come before the old path is put back; the other way round it
            // would wipe the real folder.
            Directory.Delete(Folders.Writable, true);
            Folders.Writable = before;
        }
    }

    /// <summary>
    /// Leaves once right at the start of loading and once when it is further on.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    public void Escape_leads_out_of_the_loading_screen_as_well(int frames)
    {
        host.Key(Key.Enter);
        for (int i = 0; i < frames; i++)
            host.Frame();
        Assert.Equal("Loading", State);
        host.Key(Key.Escape);
        host.Frame();
        Assert.Equal("Menu", State);
        // Three more seconds give a load that was still under way the chance to finish; it must
        // not pull the player into a battle he has left. The battle started afterwards must then
        // run without a fault.
        host.Run(3);
        Assert.Equal("Menu", State);
        Assert.Null(Root.gameMode);
        host.Key(Key.Enter);
        WaitFor("Battle", 8);
        host.Run(1);
        Assert.Null(StepFaults.First);
    }

    [Fact]
    public void In_every_language_all_labels_follow_and_fit()
    {
        var shelf = UIManager.Ins.Object.Child("Screens").Get<ScreenShelf>();
        // Three slashes mean a template directly under Screens, such as
        // Prefab/UI/Screens/CreateRole; deeper pieces are left out, and so is Start.
        foreach (string path in Assets.Names("template").Where(p => p.StartsWith("Prefab/UI/Screens/", StringComparison.Ordinal) && p.Count(c => c == '/') == 3 && !p.EndsWith("/Start", StringComparison.Ordinal)))
            shelf.Open(path);
        foreach (var page in DataManager.GameData.UIConfig.Where(static page => Assets.Exists("template", page.PrefabResId)))
            shelf.Open(page.PrefabResId);
        host.Frame();
        var labels = new List<Text>();
        UIManager.Ins.Object.GetAllInChildren(labels, inactive: true);
        // Guards the loops below, which would pass without checking anything if no labels were
        // found.
        Assert.True(labels.Count > 100);
        // Gathers the text of the Play button in each language; a label that did not follow the
        // choice would leave too few different ones.
        var seen = new HashSet<string>();
        for (int i = 0; i < Languages.All.Length; i++)
        {
            Languages.Choose(i);
            host.Frame();
            seen.Add(Screen("Menu/Page/Hero/Play/Label").Read());
            foreach (var label in labels)
            {
                // Those out of sight follow when they are shown.
                label.Get<LocalisedLabel>().Alive()?.Refresh();
                // All characters must be visible, and a label that neither wraps nor shrinks must
                // also fit its width, with half a unit allowed for rounding.
                bool fits = label.VisibleCount(label.Value) == label.Value.Length && (label.Wrap || label.BestFit || label.PreferredWidth <= label.Rect.Rect.Width + 0.5f);
                Assert.True(fits, $"{Languages.All[i].Name}: '{label.Value}' is cut off in {label.Object.Parent?.Parent?.Name}/{label.Object.Parent?.Name}/{label.Object.Name}");
            }
        }
        // On the Philippines they read English.
        Assert.Equal(Languages.All.Length - 1, seen.Count);
    }

    [Fact]
    public void The_dice_always_offer_another_name_and_each_may_be_taken()
    {
        var page = UIManager.Ins.Object.Child("Screens").Get<ScreenShelf>().Open("Prefab/UI/Screens/CreateRole").Get<CreateRoleScreen>();
        host.Frame();
        var halves = DataManager.GameData.Chs_Name;
        for (int i = 0; i < Languages.All.Length; i++)
        {
            Languages.Choose(i);
            // Pairs each adjective with each noun instead of rolling, so that no name the dice can
            // put together is refused by the server. The texts depend on the language, hence the
            // check inside the loop.
            Assert.DoesNotContain(halves.SelectMany(_ => halves, static (one, other) => Lang.Text(one.Adj) + Lang.Text(other.Noun)), static name => !Server.Names.IsGood(name));
            for (int roll = 0; roll < 30; roll++)
            {
                // Compared with the name just before, not with all earlier ones: a name may
                // return, but not twice running.
                string before = page.field.Value;
                Tap(page.die.Object);
                Assert.NotEqual(before, page.field.Value);
                Assert.DoesNotContain("Bot ", page.field.Value, StringComparison.Ordinal);
            }
        }
    }

    [Fact]
    public void What_was_won_waits_while_a_battle_is_on()
    {
        Login.AddRewardItem(CommonRewardType.Other, [DataManager.goldId], [30], -1);
        host.Run(0.5);
        Assert.True(Screen("Reward").Active);
        UIManager.Ins.SendEvent(UIManager.MainMachine, "PlayEvent");
        WaitFor("Battle", 8);
        host.Run(0.5);
        // The reward was already open when the battle began. It has to step aside without being
        // used up, and come back in the menu.
        Assert.False(Screen("Reward").Active);
        host.Key(Key.Escape);
        host.Frame();
        Tap("BattleMenu/Box/Leave");
        host.Run(0.5);
        Assert.True(Screen("Reward").Active);
        // Escape is for what lies on top.
        host.Key(Key.Escape);
        host.Run(0.5);
        Assert.Equal("Menu", State);
        Assert.False(Screen("Reward").Active);
        // Closing the window is what takes the reward off the list.
        Assert.Empty(DataManager.GameData.CommonReward);
    }

    [Fact]
    public void Escape_asks_before_it_ends_the_game()
    {
        host.Key(Key.Escape);
        host.Frame();
        Assert.Equal("AskingToQuit", State);
        // The question lies over the screens and does not open a second one among them.
        Assert.Single(Screen("Menu").Parent.Children, static screen => screen.Active);
        host.Key(Key.Escape);
        host.Run(0.1);
        Assert.Equal("Menu", State);
        Assert.False(App.QuitRequested);

        host.Key(Key.Escape);
        host.Run(0.1);
        Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
        Assert.True(App.QuitRequested);
    }

    [Fact]
    public void A_host_hears_once_that_others_play_on_his_server()
    {
        // Without guests there is nothing to tell, so closing is allowed at once.
        Assert.True(AskToQuit.MayClose());
        AskToQuit.HasGuests = static () => true;
        UIManager.Ins.SendEvent(UIManager.MainMachine, "PlayEvent");
        WaitFor("Loading", 1);
        Assert.False(AskToQuit.MayClose());
        // A double click.
        Assert.False(AskToQuit.MayClose());
        WaitFor("Battle", 8);
        // Two requests right after each other were refused; with more than a second gone and the
        // notice still standing, the next one is granted.
        host.Run(1.1);
        Assert.True(AskToQuit.MayClose());
        host.Key(Key.Escape);
        host.Run(0.1);
        // Escape took the notice away and did not open the battle menu. With the notice gone, the
        // next request is refused again and brings the warning back.
        Assert.Null(Common_Tips.Tips);
        Assert.Equal("Battle", State);
        Assert.False(AskToQuit.MayClose());
        host.Key(Key.Escape);
        host.Run(0.1);

        // The Escape before this one closed the second notice; this one reaches the battle and
        // opens its menu.
        host.Key(Key.Escape);
        host.Frame();
        Tap("BattleMenu/Box/Leave");
        WaitFor("Menu", 1);
        host.Key(Key.Escape);
        host.Run(1);
        // The question asked by Escape has stood for a second, so closing the window is allowed,
        // yet the game itself does not quit until OK is tapped.
        Assert.True(AskToQuit.MayClose());
        Assert.False(App.QuitRequested);
        Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
        Assert.True(App.QuitRequested);
    }

    private static List<RecordRow> RecordRows()
    {
        var rows = new List<RecordRow>();
        Screen("Records").GetAllInChildren(rows);
        return rows;
    }

    private static SceneObject Screen(string path) => UIManager.Ins.Object.Child("Screens/" + path);

    private void Tap(string path) => Tap(Screen(path));

    /// <summary>Where a finger would: what lies above it takes the tap.</summary>
    private void Tap(SceneObject button)
    {
        Assert.NotNull(button);
        var rect = button.Rect;
        var middle = rect.ToWorld((Vec3)rect.Rect.Centre);
        host.Tap(middle.X, middle.Y);
        // The frame lets the tap take effect, so callers can check the state directly afterwards.
        host.Frame();
    }

    private void WaitFor(string state, double seconds)
    {
        // Steps of a thirtieth of a second, so a limit of 1 means at most 30 frames, and none if
        // the state is already reached. On running out, the assertion names the state in which it
        // got stuck.
        for (int i = 0; i < seconds * 30 && State != state; i++)
            host.Frame(1f / 30);
        Assert.Equal(state, State);
    }
}
