/*
 * Decides whether a skill may be cast, casts it, and holds back one use while another action runs.
 * UseSkill is the entry: after CanCastSkill it goes to FollowUp if the id has a live skill in
 * linkedSkills, else to Cast, which sends an order to the state machine and charges for it only if
 * that is accepted. CacheSkill stores a use, EndCaching releases it, and FireCachedSkill passes it
 * to UseSkill, where all checks run again.
 */
namespace ZyQ;

/// <summary>Whether a skill may be cast, the cast, and the one use that is kept while another action runs.</summary>
public partial class PlayerBase
{
    public delegate void SpawnSkillCallback(SkillBase skill);

    public sealed class CacheSkillInfo
    {
        public string cacheSkillId;
        public Vec2 cacheSkillPos, cacheSkillDir;
    }

    /// <summary>The kept use, or none.</summary>
    public CacheSkillInfo cacheSkillInfo;

    /// <summary>The kept use may fire in the next step.</summary>
    public bool canUseCacheSkill;

    /// <summary>
    /// The one instance that CacheSkill fills again each time, so a newer use overwrites the older
    /// one and nothing is allocated.
    /// </summary>
    private readonly CacheSkillInfo spareCacheSkillInfo = new();

    /// <summary>Skill commands are kept instead of cast.</summary>
    public bool EnableCacheSkill { get; set; }

    public bool IsSkillsAvalible() => !IsDisableUseSkill && !IsInUnusualState;

    public bool IsSkillAvailable(string skillId)
    {
        if (!IsSkillsAvalible() || IsSkillInCD(skillId) || !SkillMpEnough(skillId) || !CanUseSkillImpl(skillId))
            return false;
        if (SkillManager.GetSkillPrefab(skillId).Alive() is { IsAccumulable: true } && !IsSkillAccumCanUse(skillId))
            return false;
        // While a beam is live, only its own id and that of its linked skill pass.
        return skillLaser.Alive() is not { } beam || skillId == beam.skillResId || skillId == beam.linkedSkill;
    }

    public bool CanCastSkill(string skillId) => !IsSkillUsing() && IsSkillAvailable(skillId);

    /// <summary>
    /// Uses the same cost as Cast: CostMP from the game data if there is an entry, else the
    /// template's. An id without a template passes here and is refused in Cast.
    /// </summary>
    public bool SkillMpEnough(string skillId)
    {
        if (SkillManager.GetSkillPrefab(skillId).Alive() is not { } template)
            return true;
        return CurMP >= (DataManager.GameData?.GetSkillInfoByResId(skillId)?.CostMP ?? template.costMP);
    }

    public virtual bool CanUseSkillImpl(string skillId) => true;

    /// <summary>Never throws: a fault is logged and answered with false.</summary>
    public bool UseSkill(string skillId, FixVector2 skillPos, FixVector2 skillDir, SpawnSkillCallback spawnSkillCallback)
    {
        try
        {
            if (!CanCastSkill(skillId))
                return false;
            return linkedSkills.TryGetValue(skillId, out var live)
                ? FollowUp(live)
                : Cast(skillId, skillPos, skillDir, spawnSkillCallback);
        }
        catch (Exception e)
        {
            StepFaults.Report(skillId, e);
            return false;
        }
    }

    public virtual void OnUseSkillFinished(string skillId)
    {
    }

    public void CacheSkill(string skillId, Vec2 skillPos, Vec2 skillDir)
    {
        canUseCacheSkill = false;
        // A skill that can't be kept leaves an earlier kept use in place, but that one now waits
        // for the next EndCaching.
        if (SkillManager.GetSkillPrefab(skillId).Alive() is not { canBeCached: true })
            return;
        cacheSkillInfo = spareCacheSkillInfo;
        cacheSkillInfo.cacheSkillId = skillId;
        cacheSkillInfo.cacheSkillPos = skillPos;
        cacheSkillInfo.cacheSkillDir = skillDir;
    }

    /// <summary>An action that kept skill uses ends: the kept one fires in the next step.</summary>
    internal void EndCaching()
    {
        EnableCacheSkill = false;
        if (cacheSkillInfo is not null)
            canUseCacheSkill = true;
    }

    private void FireCachedSkill()
    {
        if (cacheSkillInfo is null || !canUseCacheSkill)
            return;
        canUseCacheSkill = false;
        var kept = cacheSkillInfo;
        // Read before the cast, because CacheSkill writes into the same object.
        string skillId = kept.cacheSkillId;
        if (UseSkill(skillId, (FixVector2)kept.cacheSkillPos, (FixVector2)kept.cacheSkillDir, null))
            OnUseSkillFinished(skillId);
        // Dropped whether the cast succeeded or not; a refused use is not tried again.
        cacheSkillInfo = null;
    }

    /// <summary>The id of a live skill with a pending second part asks for that part.</summary>
    private bool FollowUp(SkillBase live)
    {
        // True even if another skill is being charged: the command counts as used up, and no new
        // cast begins.
        if (live.isChargeLinked && fsm.CurState is ChargeLinkedSkillState charging)
        {
            if (charging.skill == live)
                charging.UseChargeLinkedSkill(this);
            return true;
        }
        // Compared before the linked part spawns and the skill breaks, so the answer does not
        // depend on what these do to skillLaser.
        bool isBeam = live == skillLaser;
        // Without a spawned second part the live skill runs on unbroken, yet the command still
        // counts as used.
        if (!live.SpawnLinkedSkill())
            return true;
        live.Break();
        if (isBeam)
            TransitionIdle();
        return true;
    }

    private bool Cast(string skillId, FixVector2 skillPos, FixVector2 skillDir, SpawnSkillCallback spawned)
    {
        // Commands may name what nobody in this match has.
        if (SkillManager.GetSkillPrefab(skillId).Alive() is not { } template)
        {
            Log.Error($"there is no skill template '{skillId}'");
            return false;
        }
        // Zero stands for no position given, as LaunchPassiveSkill passes it, and becomes the
        // hero's own place.
        if (skillPos == FixVector2.zero)
            skillPos = LogicPos;
        // Only projectiles not cast on the holder's transform need a direction; for others zero is
        // passed on as it is.
        if (skillDir == FixVector2.zero && template.IsProjectile && template.castType != SkillBase.CastType.HolderTransform)
            skillDir = GetDirVector();
        int power = template.atkPower;
        int cost = template.costMP;
        if (DataManager.GameData?.GetSkillInfoByResId(skillId) is { } info)
        {
            float cd = template.CD;
            Login.GetSkillAttribut(heroId, heroQuality, info.Id, ref power, ref cd);
            cost = info.CostMP;
            // The grass bonus comes on top of the power already adjusted for hero and quality: 200
            // with an increase of 0.25 gives 250.
            if (IsHideInGrass)
                power += Scalar.ToInt(power * info.InGrassAtkIncrease);
        }
        order.skillId = skillId;
        order.pos = skillPos;
        order.dir = skillDir;
        order.spawned = spawned;
        order.power = power;
        // A refused order returns before anything is charged, so charges, cooldown and MP stay
        // untouched.
        if (!order.Send(fsm, HeroState.UseSkill))
            return false;
        if (template.IsAccumulable)
            OnUseSkillAccum(skillId);
        // A skill with a second part gets no cooldown here, since its id must stay usable to ask
        // for that part.
        if (!template.HasLinkedSkill())
            StartSkillCD(skillId);
        ChangeMP(-cost);
        return true;
    }
}
