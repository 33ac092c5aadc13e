/*
 * Runs the life of a summoned unit. InitImpl keeps the authored life time, SpawnImpl clears what
 * the last life left and starts listening to battle events, and Tick then gives one order per
 * step, Follow or March, until time runs out or a followed master falls; it ends the unit by
 * setting CurHP to 0. OnDeath and OnRecycle both stop the listening. Whoever spawns a unit must
 * write duration and npcId after SpawnImpl, which resets them.
 */
namespace ZyQ;

/// <summary>A summoned unit: a follower that guards its master, or a pusher that marches on the enemy's towers.</summary>
public partial class NPC : PlayerBase
{
    /// <summary>Stays with its master; off, it marches on the enemy's buildings.</summary>
    [Authored] public bool isFollowMaster;

    /// <summary>Seconds to live; the summoning skill writes its own.</summary>
    [Authored] public float duration;

    /// <summary>The id under which a wild monster summoned it.</summary>
    public string npcId;

    protected Fix64 tickTime;

    /// <summary>As its template says, for whoever summons it without a word about it.</summary>
    private float authoredDuration;
    protected Player masterPlayer;

    private PlayerBase master;

    public PlayerBase Master
    {
        get => master;
        set
        {
            // The top hero is looked up once here and kept, so a change further up the chain
            // reaches this unit only when its Master is set again.
            master = value;
            masterPlayer = GetMasterPlayer();
        }
    }

    /// <summary>The hero at the top of the chain of masters, or none.</summary>
    public Player MasterPlayer => masterPlayer;

    public NPC() => actorType = ActorType.NPC;

    public Player GetMasterPlayer()
    {
        // Summoned by a unit that a hero summoned, it finds that hero; a chain that ends in a wild
        // monster, or in nothing, gives null.
        var top = master;
        while (top is NPC npc)
            top = npc.master;
        return top as Player;
    }

    public override void InitImpl()
    {
        authoredDuration = duration;
        base.InitImpl();
        RemoveColliderRigidbodyComponent();
        ActiveLogicObject(false);
    }

    public override void SpawnImpl()
    {
        tickTime = Fix64.Zero;
        duration = authoredDuration;
        npcId = null;
        maxRangeFollowing = enableAutoAttackTarget = false;
        lastFollowTime = Fix64.Zero;
        ShowBar();
        base.SpawnImpl();
        sqrMinFollowRange = minFollowRange * minFollowRange;
        sqrMaxFollowRange = maxFollowRange * maxFollowRange;
        useSkillTickTime = Fix64.Zero;
        ShowLooks();
        // Taken off first, so a unit that is spawned again does not end up listening twice.
        StopListening();
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_HERO_USE_SKILL, HeroUseSkill_EventCallback);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, SpawnCommonAttack_EventCallback);
        tower = null;
        searched = false;
    }

    public override void Tick()
    {
        // The time is checked before it grows, so a duration of 0 ends the unit in its first step.
        // A marching unit outlives its master.
        bool masterFell = isFollowMaster && master.Alive() is not { IsAlive: true };
        if (masterFell || tickTime >= (Fix64)duration)
        {
            if (IsAlive)
                CurHP = 0;
            base.Tick();
            return;
        }
        if (isFollowMaster)
            Follow();
        else
            March();
        ShowLifeTime();
        tickTime += GameTime.deltaTime;
        base.Tick();
    }

    public override void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType)
    {
        if (IsMainPlayers && behiter.showHurtText)
            ShowHurt(deltaHP, attackType, behiter, true);
        base.OnAttackDecreaseHP(deltaHP, behiter, attackType);
    }

    public override void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent)
    {
        if (IsMainPlayers)
            ShowHurt(deltaHP, attackType, attacker, false);
        base.DecreaseHPIgonreBuff(deltaHP, attacker, attackType, dispatchBehitEvent);
        // Only ever switches on: a hit of 0 leaves an earlier provocation as it was.
        enableAutoAttackTarget |= deltaHP > 0;
    }

    public override void OnDeath()
    {
        durationHPIcon = durationIconBg = null;
        StopListening();
        // The kill event needs a killer that still exists; the death event goes out regardless,
        // and a wild monster that gave this unit away waits for it.
        if (CommonHelper.GetActuralAttackActor(CurAttackActor).Alive() is { } killer)
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_KILL_NPC, killer);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_NPC_DEAD, this);
        base.OnDeath();
    }

    public override void OnRecycle()
    {
        StopListening();
        base.OnRecycle();
    }

    public override void InitMapDisplayRange()
    {
        var size = DataManager.Constant.Moba_Mercenary_MapDisplayRange;
        if (GameManager.Ins.mainPlayer.Alive() is { } main)
            mapDisplayRange = Box2.Around(main.LogicPos.ToVector2, new Vec2(size.x, size.y));
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            "NPC->lastFollowTime:" + lastFollowTime + ",tickTime:" + tickTime + ",maxRangeFollowing:" + maxRangeFollowing
            + ",enableAutoAttackTarget:" + enableAutoAttackTarget);
        base.WriteLogicLog();
    }

    private void StopListening()
    {
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_HERO_USE_SKILL, HeroUseSkill_EventCallback);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, SpawnCommonAttack_EventCallback);
    }
}
