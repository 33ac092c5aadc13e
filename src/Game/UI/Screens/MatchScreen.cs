using System.Linq;

namespace ZyQ;

/// <summary>Who meets whom, while the map is built up behind.</summary>
public class MatchScreen : Component
{
    private const float RoomForVersus = 90;
    private const float BarSpeed = 5;

    /// <summary>Long enough to read the names, however fast the machine is. Any key or tap ends it.</summary>
    private const double MeetingTime = 0.8;

    /// <summary>Copied for each player.</summary>
    [Authored] public MatchCard card;

    /// <summary>Copied for each team, behind its cards.</summary>
    [Authored] public Image field;

    [Authored] public SceneObject versus;
    [Authored] public Text mapName;
    [Authored] public Text mapText;
    [Authored] public Text tip;
    [Authored] public Image bar;

    private readonly List<SceneObject> made = new();
    private bool isReady;

    protected override void OnActivated()
    {
        // Online everybody waits for the slowest already.
        if (GameManager.Ins.Alive() is { isPracticeMode: true })
            GameLoading.Hold(MeetingTime);
        isReady = false;
        bar.Fill = 0;
        ShowMap();
        ShowTeams();
    }

    protected override void OnUpdate()
    {
        if (isReady || GameManager.Ins.Alive() is not { } root)
            return;
        // The press that asked for the match doesn't end its first picture.
        if (GameLoading.HeldShare > 0.2f && (Keys.AnyWentDown || Pointers.IsDown(0)))
            GameLoading.Release();
        float progress = LocalBattle.IsRunning ? 1 : root.GetLoadingProcess() * GameLoading.HeldShare;
        if (progress > bar.Fill)
            bar.Fill = Scalar.Lerp(bar.Fill, progress, Scalar.Clamp01(Clock.FrameTime * BarSpeed));
        if (!LocalBattle.IsRunning || GameLogicProcess.IsAwaitingOthers)
            return;
        isReady = true;
        UIManager.Ins.Alive()?.SendEvent("BattleReadyEvent");
    }

    private void ShowMap()
    {
        var data = DataManager.GameData;
        if (GameManager.Ins.Alive() is not { gameMode: { } mode } root || data.GetMapConfigById(mode.mapId) is not { } map)
            return;
        Languages.Follow(mapName, map.NameId);
        Languages.Follow(mapText, map.DescId);
        // A tip of the mode before may be left over.
        root.tipsIds.RemoveAll(id => data.LoadingTipsInfo.Find(row => row.Id == id) is { } row && row.Type != map.MapType && row.Type != GameManager.TipsForAllModes);
        int tipId = root.LoadTipsId(map.MapType);
        Languages.Follow(tip, data.LoadingTipsInfo.Find(row => row.Id == tipId)?.Tips ?? 0);
    }

    private void ShowTeams()
    {
        foreach (var old in made)
            old.Destroy();
        made.Clear();
        var teams = Match.Camps.Where(static camp => camp.Players.Count > 0).ToList();
        // As on the battlefield, the own side is the blue one on the left.
        if (teams.Count == 2 && teams[1].Players.Exists(static player => player.matchUserInfo.userId == GameManager.Ins.loginServerID))
            teams = [(Camp.Blue, teams[1].Players), (Camp.Red, teams[0].Players)];
        versus.SetActive(teams.Count == 2);
        var blocks = CardBlocks.Split(field.Object.Parent.Rect.Rect, teams.Count, teams.Count == 2 ? RoomForVersus : CardBlocks.Gap);
        for (int i = 0; i < teams.Count; i++)
            ShowTeam(teams[i].Players, teams.Count == 1 ? Camp.Yellow : teams[i].Camp, blocks[i]);
    }

    private void ShowTeam(List<MatchInfo> players, Camp camp, Box2 block)
    {
        var back = Copy(field).Get<Image>();
        back.Color = GameArt.Of(camp).WithAlpha(0.5f);
        var cards = new List<UiRect>();
        foreach (var player in players)
        {
            var shown = Copy(card).Get<MatchCard>();
            shown.Show(player, camp);
            cards.Add(shown.Object.Rect);
        }
        CardBlocks.Fill(block, back.Rect, cards);
    }

    private SceneObject Copy(Component template)
    {
        var copy = Scene.Clone(template.Object, template.Object.Parent);
        made.Add(copy);
        copy.SetActive(true);
        return copy;
    }
}
