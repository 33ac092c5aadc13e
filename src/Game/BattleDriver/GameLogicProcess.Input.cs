using ZyQBase;

namespace ZyQ;

/// <summary>What the player asks for. Nothing here changes the battle: commands come back inside the frames.</summary>
public static partial class GameLogicProcess
{
    public const int CommandKinds = 12;

    public static int curCommandSortIdx;
    public static GameCommond[] pendingCmds = NewSlots();
    public static GameCommond[] sortedPendingCmds = new GameCommond[CommandKinds];

    /// <summary>The skill id by which a skill command cancels a press-charge skill.</summary>
    public static int cancelPressChargeSkillCmd = 0;

    public static bool mainPlayerMoveStopCmd;
    public static bool mainPlayerFirstMoveCmd;
    public static bool mainPlayerFirstMoveCmdInCurFrame;
    public static int curClientCmdID;

    /// <summary>False while a replay plays.</summary>
    public static bool CanOperate() => !IsReplaying;

    public static void MoveTo(Vec2 pos) { /*shape*/ }

    public static void MoveTo(float x, float y) => MoveTo(new Vec2(x, y));

    public static void AutoMoveStart(Vec2 dir) { /*shape*/ }

    public static void AutoMoveStop() { /*shape*/ }

    public static bool UseSkill(int skillId, Vec2 skillPos, Vec2 skillDir) => default /*shape*/;

    public static void CancelPressChargeSkill() { /*shape*/ }

    public static bool UseSkillCard(int skillId, Vec2 skillPos, Vec2 skillDir) => default /*shape*/;

    public static void UseEmoji(string emojiId) { /*shape*/ }

    public static void LockTarget(int targetId) { /*shape*/ }

    public static void Attack(Vec2 skillPos, Vec2 skillDir) { /*shape*/ }

    public static void GoHome() { /*shape*/ }

    public static void SelectTarget(Vec2 pos) { /*shape*/ }

    public static void SelectTarget(float x, float y) => SelectTarget(new Vec2(x, y));

    public static void AutoMoveLobbyStart(Vec2 dir, Vec2 pos) { /*shape*/ }

    public static void UserSginal(int signalId) { /*shape*/ }

    public static void ChangeHero(int heroId) { }

    /// <summary>Fills the slot of the kind; fill is told whether the command was created by this call.</summary>
    public static void AddCmd(game.CmdType ct, Action<game.GameCmd, bool> fill, bool immediately) { /*shape*/ }

    public static game.Vector2 LVTOGV(Vec2 v) => LVTOGV(v.X, v.Y);

    public static game.Vector2 LVTOGV(float x, float y) => new() { x = x, y = y };

    public static Vec2 GVTOLV(game.Vector2 v) => new(v.x, v.y);

    private static GameCommond[] NewSlots()
    {
        var slots = new GameCommond[CommandKinds];
        for (var i = 0; i < slots.Length; i++)
            slots[i] = new GameCommond();
        return slots;
    }
}
