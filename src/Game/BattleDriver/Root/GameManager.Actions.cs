namespace ZyQ;

/// <summary>What screens, bots and scripts do to the running battle.</summary>
public partial class GameManager
{
    public bool enableUnLimitMasterSkill;

    [Scripted]
    public bool EnableUnLimitMasterSkill
    {
        get => enableUnLimitMasterSkill;
        set
        {
            enableUnLimitMasterSkill = value;
            if (value && mainPlayer.Alive() is { } me)
                me.ChangeXP(me.maxXP);
        }
    }

    [Scripted]
    public bool CanMoveSkillIndicator
    {
        get => UIBattle.Ins.Alive() is { CanMoveSkillIndicator: true };
        set
        {
            if (UIBattle.Ins.Alive() is { } hud)
                hud.CanMoveSkillIndicator = value;
        }
    }

    [Scripted] public ReplayInfo ReplayInfo => GameLogicProcess.replayInfo;
    [Scripted] public string GetBattleRecorGameTime => GameLogicProcess.curBattleReplyGameTime;
    [Scripted] public bool IsPlayBattleRecord { get => GameLogicProcess.IsReplaying; set { } }
    [Scripted] public float CurFrameFillAmount { get => GameLogicProcess.curFrameFillAmount; set { } }

    [Scripted]
    public int GetReplayInfoCount()
    {
        if (!GameLogicProcess.OpenReplayListFile())
            GameLogicProcess.replayList = new ReplayList();
        return GameLogicProcess.replayList.replayInfos.Count;
    }

    [Scripted] public void GetCurReplayInfo(int index) => GameLogicProcess.GetReplayInfo(index);

    [Scripted] public void DeteleBattleRecord(string fileName) => GameLogicProcess.DeteleBattleRecord(fileName);

    [Scripted] public void UseEmojiInBattle(string emojiId) => GameLogicProcess.UseEmoji(emojiId);

    [Scripted] public void UseSginalBattle(int sginalId) => GameLogicProcess.UserSginal(sginalId);

    [Scripted] public void ChangeBattleHero(int heroId) { }

    [Scripted] public void PauseBattleFrame() => GameLogicProcess.PauseBattleFrame();

    [Scripted] public void ResumeBattleFrame() => GameLogicProcess.ResumeBattleFrame();

    [Scripted] public void DestroyPlayer(Player player) => ActorManager.DestroyPlayer(player);
    [Scripted] public void DestroySkill(SkillBase skill) => SkillManager.DestorySkill(skill);

    [Scripted]
    public void ClearAllPlayersDeathStatFieldInfo()
    {
        foreach (var player in ActorManager.GetPlayers())
            BettleField.StatSetValue(player.Object, (int)StatField.DeadCount, 0);
    }

    [Scripted] public SkillBase SpawnTutorialSkill(string path, Vec2 position) => SpawnTutorialSkill(path, (FixVector2)position);
    public SkillBase SpawnTutorialSkill(string path, FixVector2 position) => SpawnFor(ActorManager.mapActor, path, position);
    [Scripted] public SkillBase SpawnTutorialMainPlayerSkill(string path, Vec2? position = null) => SpawnFor(mainPlayer, path, position is { } place ? (FixVector2)place : mainPlayer.LogicPos);
    [Scripted] public SkillBase SpawnTutorialPlayerSkill(string path, Player player) => SpawnFor(player, path, player.LogicPos);

    [Scripted] public bool IsCurTutorialStage(int stage) => Login.curTutorialStage == stage;

    [Scripted]
    public void LocalFinishedCurTutorialStage()
    {
        if (Login.curTutorialStage < DataManager.GameData.TutorialRewardInfo.Count - 1)
            Login.curTutorialStage++;
    }

    [Scripted] public void ActorIdle() => UIManager.Ins.Alive()?.ActorIdle();
    [Scripted] public Vec2 GetUIBattleElementPos(string childPath) => UIBattle.Ins.Alive()?.GetElementPos(childPath) ?? Vec2.Zero;
    [Scripted] public void ShowUIBattleElement(string childPath, bool isShow) => UIBattle.Ins.Alive()?.ShowElement(childPath, isShow);

    /// <summary>Calls once after so many seconds of scaled time.</summary>
    public void StartCoroutine(Action callBack, float waitSeconds) => Later(waitSeconds, callBack);

    private static SkillBase SpawnFor(AnimActorBase holder, string path, FixVector2 position) =>
        SkillManager.SpawnSkill(path, holder.camp, position, FixVector2.zero, holder);
}
