namespace ZyQ;

/// <summary>
/// Commands of a frame, applied to the heroes of those who gave them. The bytes come from other players: whatever is
/// missing or makes no sense has one fixed reading, so that every client goes on with the same battle.
/// </summary>
public static partial class GameLogicProcess
{
    /// <summary>World units that a hero may cover while his command is on its way.</summary>
    private const int WalkedMeanwhile = 150;

    private static readonly Fix64 shortHeading = (Fix64)0.5f;

    public static void PorcessPlayerCmd(game.GameCmd cmd)
    {
        var hero = ActorManager.GetHero(cmd.userId);
        if (hero.Alive() is null)
        {
            Log.Error($"PorcessPlayerCmd not found userId={cmd.userId}");
            return;
        }
        if (!HasContent(cmd))
        {
            Log.Warn($"the command {cmd.ct} of user {cmd.userId} is empty");
            return;
        }
        hero.DoOperation();
        switch (cmd.ct)
        {
            case game.CmdType.ct_move:
                Move(hero, Point(cmd.mvCmd.pos));
                break;
            case game.CmdType.ct_automovestart:
                Walk(hero, Heading(cmd.asmCmd.dir));
                RemoveClientCommand(cmd.id);
                break;
            case game.CmdType.ct_automovestop:
                StopWalk(hero);
                RemoveClientCommand(cmd.id);
                break;
            case game.CmdType.ct_useskill:
                CastSkill(hero, cmd.ukCmd);
                break;
            case game.CmdType.ct_useskillcard:
                CastCard(hero, cmd.uscCmd);
                break;
            case game.CmdType.ct_useemoji:
                hero.UseEmoji(cmd.chCmd.emojiId);
                break;
            case game.CmdType.ct_locktarge:
                if (ActorManager.GetHero(cmd.ltCmd.targetId).Alive() is { } target)
                    hero.LockAttackTarget(target, true);
                else
                    hero.ClearLockedAttackTarget();
                break;
            case game.CmdType.ct_attack:
                hero.AttackManual(Place(hero, hero.commonAttackSkills.Length > 0 ? hero.commonAttackSkills[0] : null, cmd.atkCmd.pos), Aim(cmd.atkCmd.dir));
                if (IsMainPlayer(hero))
                    UIBattle.Ins.Alive()?.attackButton.Alive()?.OnUseSkillFinished();
                break;
            case game.CmdType.ct_gohome:
                hero.GoHome();
                break;
            case game.CmdType.ct_selecttarge:
                if (TestSelectTarget((int)hero.camp, Point(cmd.stCmd.pos)) is { } tapped)
                    hero.LockAttackTarget(tapped, true);
                break;
            case game.CmdType.ct_automovestart_lobby:
                WalkInTown(hero, cmd.asmLobbyCmd);
                RemoveClientCommand(cmd.id);
                break;
            case game.CmdType.ct_Signal:
                if (GameManager.Ins.IsMainPlayerCamp(hero.camp))
                    hero.UseSginal(cmd.signal.signalId);
                break;
        }
    }

    public static void GameNoticeNtf(game.GameNoticeNtf msg) => ActorManager.GetHero(msg.userId).Alive()?.SendSignal(msg.noticeId);

    public static AnimActorBase TestSelectTarget(int camp, FixVector2 point)
    {
        foreach (var player in ActorManager.GetPlayers())
        {
            if (!player.IsDisguised && IsSearchedAndTapped(player, camp, point))
                return player;
        }
        foreach (var tower in ActorManager.GetTowers())
        {
            if (IsTapped(tower, camp, point))
                return tower;
        }
        foreach (var npc in ActorManager.GetNPCs())
        {
            if (IsSearchedAndTapped(npc, camp, point))
                return npc;
        }
        foreach (var monster in ActorManager.GetWildMonsters())
        {
            if (IsSearchedAndTapped(monster, camp, point))
                return monster;
        }
        return null;
    }

    /// <summary>Whether an actor is seen differs between clients; whether it can be found doesn't.</summary>
    private static bool IsSearchedAndTapped(AnimActorBase actor, int camp, FixVector2 point) => actor.CanBeSearched && IsTapped(actor, camp, point);

    private static bool IsTapped(AnimActorBase actor, int camp, FixVector2 point)
    {
        if ((int)actor.camp == camp || !actor.IsAlive || actor.IsHideInGrass || !actor.Enabled)
            return false;
        var range = (Fix64)actor.lockedRange;
        return (point - actor.LogicColliderCenter).sqrMagnitude <= range * range;
    }

    private static bool HasContent(game.GameCmd cmd) => cmd.ct switch
    {
        game.CmdType.ct_move => cmd.mvCmd is not null,
        game.CmdType.ct_automovestart => cmd.asmCmd is not null,
        game.CmdType.ct_useskill => cmd.ukCmd is not null,
        game.CmdType.ct_useskillcard => cmd.uscCmd is not null,
        game.CmdType.ct_useemoji => cmd.chCmd is not null,
        game.CmdType.ct_locktarge => cmd.ltCmd is not null,
        game.CmdType.ct_attack => cmd.atkCmd is not null,
        game.CmdType.ct_selecttarge => cmd.stCmd is not null,
        // It moves other players' heroes from their own point of view, which splits any battle.
        game.CmdType.ct_automovestart_lobby => cmd.asmLobbyCmd is not null && GameManager.Ins.IsLobbyMode,
        game.CmdType.ct_Signal => cmd.signal is not null,
        _ => true,
    };

    private static bool IsMainPlayer(Player hero) => GameManager.Ins.IsMe(hero);

    private static void Move(Player hero, FixVector2 point)
    {
        hero.isAutoAttackCurTarget = false;
        if (IsMainPlayer(hero))
            ObjectPool.CreateParticleEffect("ClickArrow", point.ToVector2);
        hero.Goto(point);
    }

    private static void Walk(Player hero, FixVector2 dir)
    {
        hero.isAutoAttackCurTarget = false;
        hero.Walk(dir);
        if (IsMainPlayer(hero))
            renderMoveDirection = dir;
    }

    private static void WalkInTown(Player hero, game.AutoMoveLobbyCmd cmd)
    {
        Walk(hero, Heading(cmd.dir));
        if (!IsMainPlayer(hero))
            hero.LogicPos = Point(cmd.pos);
    }

    private static void StopWalk(Player hero)
    {
        hero.pendingMoveDir = FixVector2.zero;
        if (hero.skillLaser.Alive() is { } laser)
            laser.StopRotation();
        // Nobody shakes off a stun by letting go of the stick.
        else if (!hero.isInUnusualState)
            hero.Idle();
        if (!IsMainPlayer(hero))
            return;
        renderMoveDirection = FixVector2.zero;
        hero.PlayWalkStopEffect();
    }

    private static void CastSkill(Player hero, game.UserSkillCmd cmd)
    {
        if (cmd.skillId == cancelPressChargeSkillCmd)
        {
            if (BattleEventSystem.HasEventListen(ZyQEvent.EVENT_CANCEL_PRESS_CHARGE_SKILL))
                BattleEventSystem.DispachEvent(ZyQEvent.EVENT_CANCEL_PRESS_CHARGE_SKILL, hero);
            return;
        }
        string resId = DataManager.GameData.GetSkillInfoById(cmd.skillId)?.ResId;
        var info = DataManager.GameData.GetHeroInfoById(hero.heroId);
        if (resId is null || info?.ValidSkillNames is null || !info.ValidSkillNames.Contains(resId))
            return;
        // A hostile client would use what other weapons bring as well, and follow-ups of skills that it never cast.
        if (!hero.IsOnButton(resId))
            return;
        var pos = Place(hero, resId, cmd.pos);
        var dir = Aim(cmd.dir);
        if (hero.EnableCacheSkill)
            hero.CacheSkill(resId, pos.ToVector2, dir.ToVector2);
        else if (hero.UseSkill(resId, pos, dir, null))
            hero.OnUseSkillFinished(resId);
    }

    private static void CastCard(Player hero, game.UserSkillCmd cmd)
    {
        string resId = DataManager.GameData.GetSkillInfoById(cmd.skillId)?.ResId;
        // Whoever fell or was stunned while his order was on its way keeps the card.
        if (resId is null || !hero.CanPlayCard(resId))
            return;
        var pos = Place(hero, resId, cmd.pos);
        var dir = Aim(cmd.dir);
        if (pos == FixVector2.zero)
            pos = hero.LogicPos;
        if (SkillManager.GetSkillPrefab(resId) is { IsDirectionCastType: true })
        {
            hero.SetDir(dir);
            if (hero.IsIdle())
                hero.PlayAnim(ACTION.IDLE, true);
        }
        SkillManager.PlayerCastSkill(hero, resId, pos, dir, -1);
        hero.OnUseSkillFinished(resId);
    }

    /// <summary>
    /// Where a skill begins; zero stands for its hero's own place. Only what is placed may begin elsewhere, and no farther off
    /// than it reaches, or a hostile client would strike at the other end of the map.
    /// </summary>
    private static FixVector2 Place(Player hero, string skill, game.Vector2 sent)
    {
        var place = Point(sent);
        if (place == FixVector2.zero || SkillManager.GetSkillPrefab(skill).Alive() is not { castType: SkillBase.CastType.SelectPosition } placed)
            return FixVector2.zero;
        var reach = (Fix64)placed.selectedRadius;
        var most = reach + (Fix64)WalkedMeanwhile;
        // Absurd distances have no square that fits.
        var way = place - hero.LogicPos;
        var held = new FixVector2(Within(most, way.x), Within(most, way.y));
        bool isReached = held == way && way.sqrMagnitude <= most * most;
        return isReached ? place : hero.LogicPos + held.normalized * reach;
    }

    /// <summary>Shots fly as fast as their direction is long, so none is longer than 1.</summary>
    private static FixVector2 Aim(game.Vector2 sent)
    {
        var dir = Point(sent);
        var held = new FixVector2(Within((Fix64)100, dir.x), Within((Fix64)100, dir.y));
        return held.sqrMagnitude > Fix64.One ? held.normalized : dir;
    }

    /// <summary>Heroes walk one way at one pace, but the root of a tiny square is rough: such a direction is lengthened first.</summary>
    private static FixVector2 Heading(game.Vector2 sent)
    {
        var dir = Point(sent);
        while (dir != FixVector2.zero && Fix64.Abs(dir.x) < shortHeading && Fix64.Abs(dir.y) < shortHeading)
            dir *= 2;
        return dir;
    }

    private static Fix64 Within(Fix64 most, Fix64 value) => Fix64Tools.Max(-most, Fix64Tools.Min(most, value));

    /// <summary>A missing point is zero, and so is a coordinate that is no number.</summary>
    private static FixVector2 Point(game.Vector2 v) =>
        v is null ? FixVector2.zero : new FixVector2(float.IsNaN(v.x) ? 0 : v.x, float.IsNaN(v.y) ? 0 : v.y);
}
