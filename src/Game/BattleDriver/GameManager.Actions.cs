using ZyQBase;

namespace ZyQ;

/// <summary>What screens, bots and scripts do to the running battle.</summary>
public partial class GameManager
{
    public bool enableUnLimitMasterSkill;

    public bool EnableUnLimitMasterSkill { get => enableUnLimitMasterSkill; set { /*shape*/ } }

    public bool CanMoveSkillIndicator { get => default /*shape*/; set { /*shape*/ } }

    public ReplayInfo ReplayInfo => GameLogicProcess.replayInfo;
    public string GetBattleRecorGameTime => GameLogicProcess.curBattleReplyGameTime;
    public bool IsPlayBattleRecord { get => GameLogicProcess.IsReplaying; set { } }
    public float CurFrameFillAmount { get => GameLogicProcess.curFrameFillAmount; set { } }

    public int GetReplayInfoCount() => default /*shape*/;

    public void GetCurReplayInfo(int index) => GameLogicProcess.GetReplayInfo(index);

    public void DeteleBattleRecord(string fileName) => GameLogicProcess.DeteleBattleRecord(fileName);

    public void UseEmojiInBattle(string emojiId) => GameLogicProcess.UseEmoji(emojiId);

    public void UseSginalBattle(int sginalId) => GameLogicProcess.UserSginal(sginalId);

    public void ChangeBattleHero(int heroId) { }

    public void PauseBattleFrame() => GameLogicProcess.PauseBattleFrame();

    public void ResumeBattleFrame() => GameLogicProcess.ResumeBattleFrame();

    public void DestroyPlayer(Player player) { /*shape*/ }

    public void DestroySkill(SkillBase skill) { /*shape*/ }

    public void ClearAllPlayersDeathStatFieldInfo() { /*shape*/ }

    public SkillBase SpawnTutorialSkill(string path, FixVector2 position) => default /*shape*/;

    public SkillBase SpawnTutorialMainPlayerSkill(string path) => default /*shape*/;

    public SkillBase SpawnTutorialMainPlayerSkill(string path, FixVector2 position) => default /*shape*/;

    public SkillBase SpawnTutorialPlayerSkill(string path, Player player) => default /*shape*/;

    public bool IsCurTutorialStage(int stage) => Login.curTutorialStage == stage;

    public void LocalFinishedCurTutorialStage() { /*shape*/ }

    public void ActorIdle() { /*shape*/ }

    public Vec2 GetUIBattleElementPos(string childPath) => default /*shape*/;

    public void ShowUIBattleElement(string childPath, bool isShow) { /*shape*/ }

    /// <summary>Calls once after so many seconds of scaled time.</summary>
    public void StartCoroutine(Action callBack, float waitSeconds) => Later(waitSeconds, callBack);

    public void StartConnectGameServerCoroutine() { /*shape*/ }

    public void StartConnectGameServerCoroutine(Action callback) { /*shape*/ }

    public void StopGameServerConnect() { /*shape*/ }

    public void ClearMatchRoomInfo() => Login.RemoveMatchRoomInfo(null);

    public void ReturnLogin() { /*shape*/ }
}
