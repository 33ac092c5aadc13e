namespace ZyQ;

/// <summary>What screens, bots and scripts do to the running battle.</summary>
public partial class GameManager
{
    public bool enableUnLimitMasterSkill;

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

    public bool CanMoveSkillIndicator
    {
        get => UIBattle.Ins.Alive() is { CanMoveSkillIndicator: true };
        set
        {
            if (UIBattle.Ins.Alive() is { } hud)
                hud.CanMoveSkillIndicator = value;
        }
    }

    public ReplayInfo ReplayInfo => GameLogicProcess.replayInfo;
    public string GetBattleRecorGameTime => GameLogicProcess.curBattleReplyGameTime;
    public bool IsPlayBattleRecord { get => GameLogicProcess.IsReplaying; set { } }
    public float CurFrameFillAmount { get => GameLogicProcess.curFrameFillAmount; set { } }

    [Scripted]
    public int GetReplayInfoCount()
    {
        if (!GameLogicProcess.OpenReplayListFile())
            GameLogicProcess.replayList = new ReplayList();
        return GameLogicProcess.replayList.replayInfos.Count;
    }


    public void GetCurReplayInfo(int index) => GameLogicProcess.GetReplayInfo(index);

    public void DeteleBattleRecord(string fileName) => GameLogicProcess.DeteleBattleRecord(fileName);

    public void UseEmojiInBattle(string emojiId) => GameLogicProcess.UseEmoji(emojiId);

    public void UseSginalBattle(int sginalId) => GameLogicProcess.UserSginal(sginalId);

    public void ChangeBattleHero(int heroId) { }

    public void PauseBattleFrame() => GameLogicProcess.PauseBattleFrame();

    public void ResumeBattleFrame() => GameLogicProcess.ResumeBattleFrame();

    public void DestroyPlayer(Player player) => ActorManager.DestroyPlayer(player);
    public void DestroySkill(SkillBase skill) => SkillManager.DestorySkill(skill);

    public void ClearAllPlayersDeathStatFieldInfo()
    {
        foreach (var player in ActorManager.GetPlayers())
            BettleField.StatSetValue(player.Object, (int)StatField.DeadCount, 0);
    }

    public SkillBase SpawnTutorialSkill(string path, FixVector2 position) => SpawnFor(ActorManager.mapActor, path, position);
    public SkillBase SpawnTutorialMainPlayerSkill(string path) => SpawnFor(mainPlayer, path, mainPlayer.LogicPos);
    public SkillBase SpawnTutorialMainPlayerSkill(string path, FixVector2 position) => SpawnFor(mainPlayer, path, position);
    public SkillBase SpawnTutorialPlayerSkill(string path, Player player) => SpawnFor(player, path, player.LogicPos);

    public bool IsCurTutorialStage(int stage) => Login.curTutorialStage == stage;

    [Scripted]
    public void LocalFinishedCurTutorialStage()
    {
        if (Login.curTutorialStage < DataManager.GameData.TutorialRewardInfo.Count - 1)
            Login.curTutorialStage++;
    }

    public void ActorIdle() => UIManager.Ins.Alive()?.ActorIdle();
    public Vec2 GetUIBattleElementPos(string childPath) => UIBattle.Ins.Alive()?.GetElementPos(childPath) ?? Vec2.Zero;
    public void ShowUIBattleElement(string childPath, bool isShow) => UIBattle.Ins.Alive()?.ShowElement(childPath, isShow);

    /// <summary>Calls once after so many seconds of scaled time.</summary>
    public void StartCoroutine(Action callBack, float waitSeconds) => Later(waitSeconds, callBack);

    public void StartConnectGameServerCoroutine() =>
        StartConnectGameServerCoroutine(Login.tutorialReconnectGameServer ? static () => Login.OnGuideStepReq() : null);

    public void StartConnectGameServerCoroutine(Action callback) => Run(Login.ConnectGameServerCoroutine(callback));

    public void StopGameServerConnect()
    {
        Login.StopGameServerConnect();
        ServerTime.lastRecvPingAckTime = 0;
    }

    [Scripted]
    public void ClearMatchRoomInfo() => Login.RemoveMatchRoomInfo(null);

    [Scripted]
    public void ReturnLogin()
    {
        ClearMatchRoomInfo();
        StopBattle();
        Login.GotoLogin();
        ServerTime.lastRecvPingAckTime = 0;
    }

    private static SkillBase SpawnFor(AnimActorBase holder, string path, FixVector2 position) =>
        SkillManager.SpawnSkill(path, holder.camp, position, FixVector2.zero, holder);
}
