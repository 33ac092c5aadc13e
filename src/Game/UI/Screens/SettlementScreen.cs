/*
 * Builds the result of a finished battle anew on each activation. OnActivated collects the
 * results, lets ShowTitle decide whether the mood is joyful, and derives colours, reason, rows and
 * figure from that; at the end TellAccount reports battles that weren't replays. OnUpdate turns
 * the rays and repeats the cheer, using the mood, hero and time that activation left in the
 * fields.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>How it ended: a moment of joy or sorrow, then the figures.</summary>
public class SettlementScreen : Component
{
    private const int VictoryText = 120;
    private const int DefeatText = 121;
    private const int DrawText = 122;
    private const int LastOneText = 123;
    private const int PlaceText = 124;
    private const int BasesText = 197, ForceText = 198, OwnForceText = 199, AloneText = 200;
    private const int MostPlacesOfJoy = 3;
    private const float RowGap = 5;
    private const double CheerPause = 3.5;
    private const float MostRowHeight = 62;

    private static readonly Color joy = new(1, 0.84f, 0.32f);
    private static readonly Color sorrow = new(0.66f, 0.74f, 0.92f);

    [Authored] public Text title;

    /// <summary>What decided it.</summary>
    [Authored] public Text reason;

    /// <summary>What the player's own medals are for.</summary>
    [Authored] public Text medals;

    [Authored] public SceneObject forceSign, honoursSign, lastedSign;
    /// <summary>Where the winnings stand otherwise.</summary>
    [Authored] public SceneObject practiceSign;

    [Authored] public Image rays;
    [Authored] public HeroFigure figure;
    [Authored] public Confetti confetti;
    [Authored] public SceneObject bestSign;

    /// <summary>Offered where there is a record, so not behind a replay.</summary>
    [Authored] public SceneObject keepButton;

    /// <summary>Copied for each player.</summary>
    [Authored] public SettlementRow row;

    private readonly List<SceneObject> made = new();
    /// <summary>
    /// Null when the results hold no entry of the player; then the figure is hidden and OnUpdate
    /// never cheers.
    /// </summary>
    private HeroInfo hero;
    private bool isJoyful;
    private double cheerAt;

    protected override void OnActivated()
    {
        var root = GameManager.Ins;
        var results = BattleResult.Collect(!root.IsDungeonBattleGameMode);
        // Has to come before the colours, the confetti and ShowFigure, which all read isJoyful.
        isJoyful = ShowTitle(root, results.Count);
        title.Color = isJoyful ? joy : sorrow;
        rays.Color = (isJoyful ? joy : sorrow).WithAlpha(isJoyful ? 0.5f : 0.16f);
        confetti.SetActive(isJoyful);
        reason.Value = ReasonOf(root, results);
        forceSign.SetActive(IsAboutForce(root));
        honoursSign.SetActive(!root.IsDungeonBattleGameMode);
        lastedSign.SetActive(root.IsDungeonBattleGameMode);
        // Without an entry of the player the list is empty, and so is the text.
        medals.Value = string.Join("\n", results.Find(static r => r.IsMe)?.Honours.ConvertAll(static honour => Lang.Text(honour.DescId)) ?? []);
        keepButton.SetActive(GameLogicProcess.battleRecord is not null);
        // A user id, compared below with each player's; int.MinValue stands for nobody.
        int best = BestOf(root, results);
        ShowRows(results, best, !root.IsDungeonBattleGameMode);
        ShowFigure(results.Find(static r => r.IsMe));
        bestSign.SetActive(results.Exists(r => r.IsMe && r.Player.matchUserInfo.userId == best));
        practiceSign.SetActive(Login.IsConnectedGameServer() && !GameLogicProcess.IsReplaying && !Winnings.ArePaid);
        TellAccount(root);
    }

    /// <summary>A battle that counts uses up bonuses, and friends see that the player has time again soon.</summary>
    private static void TellAccount(GameManager root)
    {
        // A replay must not count a second time, and without a server there is nobody to tell.
        if (!Login.IsConnectedGameServer() || GameLogicProcess.IsReplaying)
            return;
        if (GameLogicProcess.isOnline)
            root.RecalculateCoinExpAddField();
        // Without rules there was no practice that could be reported.
        else if (root.gameMode is not null)
            root.GuidBILogReq();
        // Sent after practice as well as after a battle that counts.
        UIEventSystem.DispachEvent(ZyQUIEvent.FriendStatusChangeReq, FriendStatus.battleEnd, 0);
    }

    protected override void OnUpdate()
    {
        // Degrees: 14 a second in joy, 4 in sorrow. The remainder is taken while the value is
        // still a double, because a large clock time would lose its fine steps as a float.
        rays.Transform.LocalEuler = new Vec3(0, 0, (float)(Clock.RealTime * (isJoyful ? 14 : 4) % 360));
        if (!isJoyful || hero is null || Clock.RealTime < cheerAt)
            return;
        // Sets the next roar 3.5 seconds ahead.
        cheerAt = Clock.RealTime + CheerPause;
        figure.Act("roar");
    }

    private bool ShowTitle(GameManager root, int players)
    {
        if (root.IsDungeonBattleGameMode || root.IsAbysmDungeonBattleGameMode)
        {
            int place = OwnPlace;
            title.Value = SayPlace(place);
            // First place is always joyful. Others need to be among the first three and in the
            // better half: of ten players the second and third, of five only the second (2 * 2 <=
            // 5, but 3 * 2 > 5), of three nobody else.
            return place == 1 || place <= MostPlacesOfJoy && place * 2 <= players;
        }
        title.Value = Lang.Text(root.roundResult switch
        {
            RoundResult.Win => VictoryText,
            RoundResult.Draw => DrawText,
            _ => DefeatText,
        });
        return root.roundResult == RoundResult.Win;
    }

    /// <summary>Where players are ranked: 1 for the best.</summary>
    internal static int OwnPlace => Math.Max(1, BettleField.GetIntValue((int)StatField.DungeonRank));

    /// <summary>
    /// First place gets words of its own instead of a number, and these differ between the modes.
    /// </summary>
    internal static string SayPlace(int place) =>
        place > 1 ? string.Format(CultureInfo.InvariantCulture, Lang.Text(PlaceText), place)
            : Lang.Text(GameManager.Ins.IsDungeonBattleGameMode ? LastOneText : VictoryText);

    private static bool IsAboutForce(GameManager root) => root.IsForceRiteMode || root.IsAbysmDungeonBattleGameMode;

    private static string ReasonOf(GameManager root, List<BattleResult> results)
    {
        // Fills the numbered blanks of a translated text, so the order of the values must match
        // the text.
        string Say(int textId, params object[] values) => string.Format(CultureInfo.InvariantCulture, Lang.Text(textId), values);
        if (root.IsMOBAMode)
            return Say(BasesText, Percent(root.GetMyTower(), StatField.MyTowerHP), Percent(root.GetEnemyTower(), StatField.EnemyTowerHP));
        if (root.IsForceRiteMode)
            return Say(ForceText, BettleField.GetIntValue((int)StatField.MyScore), BettleField.GetIntValue((int)StatField.EnemyScore));
        if (root.IsAbysmDungeonBattleGameMode)
        {
            var mine = results.Find(static r => r.IsMe);
            int sum = 0;
            // Adds up the force of the player's camp. With no entry of the player, no camp matches
            // and the sum stays 0.
            foreach (var result in results)
                sum += result.Camp == mine?.Camp ? result.Force : 0;
            return Say(OwnForceText, sum);
        }
        // Reached by the modes not handled above. Whoever didn't come first reads the killer that
        // UIBattle holds, or nothing if UIBattle is gone.
        return BettleField.GetIntValue((int)StatField.DungeonRank) == 1 ? Say(AloneText) : UIBattle.Ins.Alive()?.Killer ?? "";
    }

    /// <summary>A fallen base no longer tells its share.</summary>
    private static int Percent(Tower tower, StatField share) =>
        tower.Alive() is { IsDead: true } ? 0 : (int)MathF.Ceiling(BettleField.GetFloatValue((int)share) * 100);

    /// <summary>The best of the camp that won; nobody where camps count for nothing.</summary>
    private static int BestOf(GameManager root, List<BattleResult> results)
    {
        if (root.IsDungeonBattleGameMode || root.IsAbysmDungeonBattleGameMode || results.Count == 0)
            return int.MinValue;
        // Takes the camp of the first result as the player's own, so this depends on the order in
        // which the results are collected.
        var mine = results[0].Camp;
        bool hasWon = root.roundResult == RoundResult.Win;
        // Without a win the best is sought in the opposite camp: Red for Blue, Blue for any other.
        return root.GetMVPUserIdByCamp(hasWon ? mine : mine == Camp.Blue ? Camp.Red : Camp.Blue);
    }

    private void ShowRows(List<BattleResult> results, int best, bool hasTeams)
    {
        // The screen can be activated again, and the copies of the last time would otherwise stay
        // beneath the new ones.
        foreach (var old in made)
            old.Destroy();
        made.Clear();
        var room = row.Object.Parent.Rect.Rect;
        // Rows and the gaps between them fill the room exactly: with a height of 325 and ten
        // players, 330 / 10 - 5 gives 28, and 10 * 28 + 9 * 5 is 325 again. Four players would get
        // 77.5, which is cut to 62. Math.Max keeps an empty list from dividing by zero.
        float height = MathF.Min(MostRowHeight, (room.Height + RowGap) / Math.Max(1, results.Count) - RowGap);
        for (int i = 0; i < results.Count; i++)
        {
            var copy = Scene.Clone(row.Object, row.Object.Parent);
            made.Add(copy);
            copy.Rect.SizeDelta = new Vec2(room.Width, height);
            copy.Rect.Anchored = new Vec2(0, -(height + RowGap) * i);
            copy.SetActive(true);
            // The share tells the row how far to shrink: 28 / 62 is about 0.45, which leaves it
            // one line. SettlementRow multiplies its sizes by the share, so Show may run only once
            // for each copy.
            copy.Get<SettlementRow>().Show(results[i], results[i].Player.matchUserInfo.userId == best, hasTeams, IsAboutForce(GameManager.Ins), height / MostRowHeight);
        }
    }

    private void ShowFigure(BattleResult mine)
    {
        hero = mine is null ? null : DataManager.GameData.GetHeroInfoById(mine.Player.heroId);
        figure.SetActive(hero is not null);
        if (hero is null)
            return;
        figure.Show(hero, mine.Player);
        // Zero is already past, so a joyful figure roars at the next update.
        cheerAt = 0;
        if (!isJoyful)
            figure.Stay("stun");
    }
}
