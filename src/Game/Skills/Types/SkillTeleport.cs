/*
 * Moves the hero in one of five ways, chosen by teleportType. Position jumps in InitSkillImpl,
 * without touching anyone. Target, Exchange and ExchangeMulti wait for OnTriggerEnter2DImpl, which
 * hands the reached actor to GoTo, ChangePlaces or Scatter. Counter listens for hits on its
 * holder, and OnBehit jumps to the attacker and destroys the skill. UnitSkillImpl drops the
 * listener and the references to actors and effects.
 */
namespace ZyQ;

public enum TeleportType
{
    /// <summary>Onto the first actor that the skill reaches.</summary>
    Target = 0,
    /// <summary>
    /// To the skill's own place, or to where he stands if no valid point is found near it.
    /// </summary>
    Position = 1,
    /// <summary>Onto the actor behind the next hit that the hero takes.</summary>
    Counter = 2,
    /// <summary>
    /// The hero and the first living actor reached trade places.
    /// </summary>
    Exchange = 3,
    /// <summary>The reached actors are scattered around the hero.</summary>
    ExchangeMulti = 4,
}

/// <summary>Moves its hero at a stroke, or swaps it with others.</summary>
public partial class SkillTeleport : SkillAOE
{
    /// <summary>Where the hero goes.</summary>
    [Authored] public TeleportType teleportType;
    /// <summary>Comes with it, at whoever was reached.</summary>
    [Authored, TemplateName] public string targetSkillID;
    /// <summary>
    /// Set by the first move. It keeps GoTo and ChangePlaces from acting on later contacts, and
    /// Scatter from moving the hero again.
    /// </summary>
    public bool hasTeleport;
    /// <summary>Comes where he was.</summary>
    [Authored, TemplateName] public string firstSkillID;
    /// <summary>Comes where he arrives.</summary>
    [Authored, TemplateName] public string secondSkillID;
    /// <summary>Always as far as it reaches, however near it was aimed.</summary>
    [Authored] public bool isTeleportSelectedRangeEdge;
    /// <summary>Plays on the hero when he swaps.</summary>
    [Authored, TemplateName] public string selfEffectName;
    /// <summary>Plays on whom he swaps with.</summary>
    [Authored, TemplateName] public string targetEffectName;
    /// <summary>0 for any number.</summary>
    [Authored] public int maxExchangeCount;
    /// <summary>
    /// Counts scattered actors only while maxExchangeCount isn't 0.
    /// </summary>
    public int curExchangeCount;
    public PlayerBase player;
    public MoveableAnimActor maActor;

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog($"SkillTeleport->:curExchangeCount:{curExchangeCount}hasTeleport:{hasTeleport}");
        base.WriteLogicLog();
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(hasTeleport);
        digest.Add(curExchangeCount);
    }

    protected override void LaunchImpl()
    {
        // Replaces the aimed place: with an initDir of (1, 0) and a selectedRadius of 5, it lies
        // (5, 0) from the holder.
        if (teleportType == TeleportType.Position && isTeleportSelectedRangeEdge && holder.Alive() is { } owner)
            Pos = owner.LogicPos + (FixVector2)initDir * selectedRadius;
    }

    protected override void InitSkillImpl()
    {
        hasTeleport = false;
        switch (teleportType)
        {
            case TeleportType.Position:
                player = holder as PlayerBase;
                // Without a living hero there is nobody to move, and the base start is left out as
                // well.
                if (player.Alive() is null)
                    return;
                TeleportToPlace();
                break;
            case TeleportType.Counter:
                maActor = holder as MoveableAnimActor;
                if (maActor.Alive() is not null)
                    BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, OnBehit);
                break;
        }
        curExchangeCount = 0;
        base.InitSkillImpl();
    }

    /// <summary>In the counter stance the hero can't cast.</summary>
    protected override void TickImpl()
    {
        if (teleportType == TeleportType.Counter)
            holder.Alive()?.DisableUseSkill();
        base.TickImpl();
    }

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        player = holder as PlayerBase;
        // A holder who is gone or is no PlayerBase makes the contact void, the base reaction
        // included.
        if (player.Alive() is null)
            return;
        var reached = actor as MoveableAnimActor;
        switch (teleportType)
        {
            case TeleportType.Target:
                maActor = reached;
                GoTo(reached);
                break;
            case TeleportType.Exchange:
                maActor = reached;
                ChangePlaces(reached);
                break;
            case TeleportType.ExchangeMulti:
                maActor = reached;
                Scatter(reached);
                break;
        }
        base.OnTriggerEnter2DImpl(actor);
    }

    protected override void UnitSkillImpl()
    {
        if (teleportType == TeleportType.Counter)
            BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, OnBehit);
        player = null;
        maActor = null;
        ForgetEffects();
    }

    private void TeleportToPlace()
    {
        // Has to come before the move, while LogicPos still tells where he leaves from.
        SpawnAt(firstSkillID, player.LogicPos);
        FixVector2 place = player.GetValidPoint(LogicPos);
        // A zero point is taken as none found. The hero then stays where he is, yet the second
        // skill still appears there.
        if (place == FixVector2.zero || !NavMap.CurrentMap.IsValid(place))
            place = player.LogicPos;
        player.Pos = place;
        SpawnAt(secondSkillID, place);
    }

    private void OnBehit(object[] p)
    {
        // The event reports hits on others too, and a hit with a damage of 0 doesn't set off the
        // counter.
        if ((int)p[1] == 0 || !ReferenceEquals(p[0], holder))
            return;
        player = holder as PlayerBase;
        // The direct source of the hit is first resolved to the actor behind it; if that one is
        // gone, the stance goes on waiting.
        if (player.Alive() is null || CommonHelper.GetActuralAttackActor(player.CurAttackActor).Alive() is not { } attacker)
            return;
        FixVector2 place = attacker.LogicPos;
        SpawnAt(firstSkillID, player.LogicPos);
        player.Pos = place;
        SpawnAt(secondSkillID, place);
        // One answered hit uses up the stance.
        SkillManager.DestorySkill(this);
    }

    private void GoTo(MoveableAnimActor reached)
    {
        if (hasTeleport || reached.Alive() is null)
            return;
        hasTeleport = true;
        player.Pos = reached.LogicPos;
        if (!string.IsNullOrEmpty(targetSkillID))
            player.UseSkill(targetSkillID, reached.LogicPos, FixVector2.zero, null);
    }

    private void ChangePlaces(MoveableAnimActor reached)
    {
        if (hasTeleport || reached.Alive() is null)
            return;
        hasTeleport = true;
        // Kept before the hero moves; read afterwards, it would send the reached actor back to his
        // own place.
        FixVector2 left = player.LogicPos;
        player.Pos = reached.LogicPos;
        reached.Pos = left;
        ShowExchange();
    }

    private void Scatter(MoveableAnimActor reached)
    {
        // The first contact brings the hero to the skill's centre before anyone is scattered, so
        // the circle below lies around his new place.
        if (!hasTeleport)
        {
            hasTeleport = true;
            player.Pos = LogicPos;
            ShowExchange();
        }
        // With a maximum of 2, the count passes at 0 and 1 and fails at 2, so the third actor
        // stays put. A maximum of 0 skips the counting.
        if (reached.Alive() is not null && (maxExchangeCount == 0 || curExchangeCount++ < maxExchangeCount))
            reached.Pos = CommonHelper.RandomCircleMapValidPos(player.LogicPos, (Fix64)rangeRadius, (Fix64)player.collisionRadius);
    }

    private void SpawnAt(string skillId, FixVector2 place)
    {
        // An empty id means no skill for this end of the jump. What is spawned gets this skill's
        // camp and holder.
        if (!string.IsNullOrEmpty(skillId))
            SkillManager.SpawnSkill(skillId, camp, place, FixVector2.zero, holder);
    }
}
