namespace ZyQ;

/// <summary>What the player asks for. Nothing here changes the battle: commands come back inside the frames.</summary>
public static partial class GameLogicProcess
{
    public const int CommandKinds = 12;

    public static int curCommandSortIdx;
    public static readonly GameCommond[] pendingCmds = NewSlots();
    public static readonly GameCommond[] sortedPendingCmds = new GameCommond[CommandKinds];

    /// <summary>The skill id by which a skill command cancels a press-charge skill.</summary>
    public static int cancelPressChargeSkillCmd = 0;
    public static bool mainPlayerMoveStopCmd;
    public static bool mainPlayerFirstMoveCmd;
    public static bool mainPlayerFirstMoveCmdInCurFrame;
    public static int curClientCmdID;

    private static bool SendsAtOnce => GameManager.Ins.Alive() is { immediatelySendCommond: true };

    /// <summary>False while a replay plays.</summary>
    public static bool CanOperate() => !IsReplaying;

    public static void MoveTo(Vec2 pos)
    {
        if (Open(game.CmdType.ct_move, false) is not { } cmd)
            return;
        cmd.mvCmd ??= new game.MoveCmd();
        cmd.mvCmd.pos = Set(cmd.mvCmd.pos, MathF.Floor(pos.X), MathF.Floor(pos.Y));
    }

    public static void MoveTo(float x, float y) => MoveTo(new Vec2(x, y));

    public static void AutoMoveStart(Vec2 dir)
    {
        if (Open(game.CmdType.ct_automovestart, false) is not { } cmd)
            return;
        cmd.asmCmd ??= new game.AutoMoveStartCmd();
        cmd.asmCmd.dir = Set(cmd.asmCmd.dir, isMirror ? -dir.X : dir.X, dir.Y);
        if (mainPlayerFirstMoveCmdInCurFrame)
            return;
        mainPlayerFirstMoveCmdInCurFrame = true;
        if (GameManager.Ins.Alive()?.mainPlayer.Alive() is not { } me || me.IsMoving())
            return;
        mainPlayerFirstMoveCmd = true;
        // The drawn hero sets out while the command is still on its way.
        if (me.CanWalk())
            mainPlayerTargetRenderPos = me.LogicPos + Point(cmd.asmCmd.dir).normalized * ((Fix64)me.curSpeed * GameTime.deltaTime);
    }

    public static void AutoMoveStop()
    {
        bool immediately = SendsAtOnce;
        if (Open(game.CmdType.ct_automovestop, immediately) is not { } cmd)
            return;
        cmd.astCmd ??= new game.AutoMoveStopCmd();
        if (!immediately)
        {
            mainPlayerMoveStopCmd = true;
            return;
        }
        // A start that still waits would set the hero off again behind the stop.
        Withdraw(pendingCmds[(int)game.CmdType.ct_automovestart - 1]);
        SendCmd(cmd);
    }

    public static bool UseSkill(int skillId, Vec2 skillPos, Vec2 skillDir)
    {
        ForgetStick();
        var skill = DataManager.GameData.GetSkillInfoById(skillId);
        var me = GameManager.Ins.Alive()?.mainPlayer.Alive();
        if (skill is null || me is null || !me.IsSkillAvailable(skill.ResId))
            return false;
        AddSkill(game.CmdType.ct_useskill, skillId, skillPos, skillDir, SendsAtOnce);
        return true;
    }

    public static void CancelPressChargeSkill() =>
        AddSkill(game.CmdType.ct_useskill, cancelPressChargeSkillCmd, Vec2.Zero, Vec2.Zero, false);

    public static bool UseSkillCard(int skillId, Vec2 skillPos, Vec2 skillDir)
    {
        ForgetStick();
        AddSkill(game.CmdType.ct_useskillcard, skillId, skillPos, skillDir, SendsAtOnce);
        return true;
    }

    public static void UseEmoji(string emojiId)
    {
        if (Open(game.CmdType.ct_useemoji, false) is { } cmd)
            (cmd.chCmd ??= new game.UseEmojiCmd()).emojiId = emojiId;
    }

    public static void LockTarget(int targetId)
    {
        if (Open(game.CmdType.ct_locktarge, false) is { } cmd)
            (cmd.ltCmd ??= new game.LockTargetCmd()).targetId = targetId;
    }

    public static void Attack(Vec2 skillPos, Vec2 skillDir)
    {
        ForgetStick();
        bool immediately = SendsAtOnce;
        if (Open(game.CmdType.ct_attack, immediately) is not { } cmd)
            return;
        cmd.atkCmd ??= new game.AttackCmd();
        cmd.atkCmd.pos = Set(cmd.atkCmd.pos, skillPos.X, skillPos.Y);
        cmd.atkCmd.dir = Set(cmd.atkCmd.dir, skillDir.X, skillDir.Y);
        if (immediately)
            SendCmd(cmd);
    }

    public static void GoHome()
    {
        if (Open(game.CmdType.ct_gohome, false) is { } cmd)
            cmd.ghCmd ??= new game.GoHomeCmd();
    }

    public static void SelectTarget(Vec2 pos)
    {
        if (Open(game.CmdType.ct_selecttarge, false) is not { } cmd)
            return;
        cmd.stCmd ??= new game.SelectTargetCmd();
        cmd.stCmd.pos = Set(cmd.stCmd.pos, MathF.Floor(pos.X), MathF.Floor(pos.Y));
    }

    public static void SelectTarget(float x, float y) => SelectTarget(new Vec2(x, y));

    public static void AutoMoveLobbyStart(Vec2 dir, Vec2 pos)
    {
        if (Open(game.CmdType.ct_automovestart_lobby, false) is not { } cmd)
            return;
        cmd.asmLobbyCmd ??= new game.AutoMoveLobbyCmd();
        cmd.asmLobbyCmd.dir = Set(cmd.asmLobbyCmd.dir, isMirror ? -dir.X : dir.X, dir.Y);
        cmd.asmLobbyCmd.pos = Set(cmd.asmLobbyCmd.pos, pos.X, pos.Y);
    }

    public static void UserSginal(int signalId)
    {
        if (Open(game.CmdType.ct_Signal, false) is { } cmd)
            (cmd.signal ??= new game.UserSignal()).signalId = signalId;
    }

    public static void ChangeHero(int heroId) { }

    /// <summary>Fills the slot of the kind; fill is told whether the command was created by this call.</summary>
    public static void AddCmd(game.CmdType ct, Action<game.GameCmd, bool> fill, bool immediately)
    {
        bool created = pendingCmds[(int)ct - 1].gameCmd is null;
        if (Open(ct, immediately) is not { } cmd)
            return;
        if (created)
            fill(cmd, true);
        fill(cmd, false);
        if (immediately)
            SendCmd(cmd);
    }

    public static game.Vector2 LVTOGV(Vec2 v) => LVTOGV(v.X, v.Y);
    public static game.Vector2 LVTOGV(float x, float y) => new() { x = x, y = y };
    public static Vec2 GVTOLV(game.Vector2 v) => new(v.x, v.y);

    /// <summary>The slot's command, entered for the next send unless it goes out at once. None while a replay plays.</summary>
    private static game.GameCmd Open(game.CmdType ct, bool immediately)
    {
        // Without a hero there is nobody to obey.
        if (!CanOperate() || GameManager.Ins.Alive()?.mainPlayer.Alive() is not { } me)
            return null;
        var slot = pendingCmds[(int)ct - 1];
        if (!slot.valid && !immediately)
        {
            slot.valid = true;
            slot.sortIdx = curCommandSortIdx++;
        }
        slot.gameCmd ??= new game.GameCmd { ct = ct };
        slot.gameCmd.userId = me.userID;
        return slot.gameCmd;
    }

    /// <summary>Takes a waiting command out of the next send, and its place with it.</summary>
    private static void Withdraw(GameCommond withdrawn)
    {
        if (!withdrawn.valid)
            return;
        withdrawn.valid = false;
        curCommandSortIdx--;
        foreach (var slot in pendingCmds)
        {
            if (slot.valid && slot.sortIdx > withdrawn.sortIdx)
                slot.sortIdx--;
        }
    }

    private static void AddSkill(game.CmdType ct, int skillId, Vec2 pos, Vec2 dir, bool immediately)
    {
        if (Open(ct, immediately) is not { } cmd)
            return;
        var skill = ct == game.CmdType.ct_useskill ? cmd.ukCmd ??= new game.UserSkillCmd() : cmd.uscCmd ??= new game.UserSkillCmd();
        skill.skillId = skillId;
        skill.pos = Set(skill.pos, pos.X, pos.Y);
        skill.dir = Set(skill.dir, dir.X, dir.Y);
        if (immediately)
            SendCmd(cmd);
    }

    private static game.Vector2 Set(game.Vector2 known, float x, float y)
    {
        known ??= new game.Vector2();
        known.x = x;
        known.y = y;
        return known;
    }

    private static void ForgetStick()
    {
        if (UIManager.Ins.Alive() is { } screens)
            screens.olddir = Vec2.Zero;
    }

    private static void ResetCommands()
    {
        pendingTime = 0;
        curClientCmdID = 0;
        curCommandSortIdx = 0;
        mainPlayerMoveStopCmd = false;
        mainPlayerFirstMoveCmd = false;
        mainPlayerFirstMoveCmdInCurFrame = false;
        foreach (var slot in pendingCmds)
            slot.valid = false;
        Array.Clear(sortedPendingCmds);
    }

    private static GameCommond[] NewSlots()
    {
        var slots = new GameCommond[CommandKinds];
        for (var i = 0; i < slots.Length; i++)
            slots[i] = new GameCommond();
        return slots;
    }
}
