/*
 * Keeps the running skills of a battle in one list and carries each from pool to pool. SpawnSkill
 * takes an object from its pool, restores the template's values, launches it and lists it, and
 * Tick then runs the listed ones in that order. Ending a skill only clears its flag and queues it;
 * RemovePending takes it out before and after the pass, so indices hold while Tick walks the list.
 * The lists skills and lives run in parallel and have to change together. Clear empties
 * everything, so the next battle looks its pools up afresh.
 */
using ZyQ;

namespace ZyQBase;

/// <summary>Spawns the skills of the battle from their pools and ticks them in the order they came.</summary>
public static partial class SkillManager
{
    /// <summary>Templates by path; a missing one is remembered as null.</summary>
    [NoState] public static readonly Dictionary<string, SkillBase> skillPrefabs = new(StringComparer.Ordinal);
    public static readonly Dictionary<string, PrefabPool> skillPools = new(StringComparer.Ordinal);
    /// <summary>
    /// May still hold ended skills until the next RemovePending, so logic that walks it checks
    /// isAddSkillList first.
    /// </summary>
    public static readonly List<SkillBase> skills = new();
    public static readonly List<SkillBase> pendingRemoveSkills = new();

    /// <summary>
    /// The life that each entry of <see cref="skills"/> stands for: an object that ended and came back within one pass is
    /// listed twice, and only its new life may tick.
    /// </summary>
    private static readonly List<int> lives = new();

    public static SkillBase GetSkillPrefab(string skillPrefabPath)
    {
        if (string.IsNullOrEmpty(skillPrefabPath))
            return null;
        // The result is stored even when null, so a missing path is looked up once and then stays
        // missing until Clear.
        if (!skillPrefabs.TryGetValue(skillPrefabPath, out var prefab))
            skillPrefabs.Add(skillPrefabPath, prefab = ObjectPool.GetPrefabFromPool<SkillBase>(skillPrefabPath));
        return prefab;
    }

    /// <summary>Null when the path is not pooled. -1 as delay or power keeps the template's value.</summary>
    public static SkillBase SpawnSkill(string skillPrefabPath, Camp userCamp, FixVector2 pos, FixVector2 dir,
        AnimActorBase skillHolder, SkillBase parentSkill = null, Action skillFinishedCallback = null,
        float delayTime = -1, int buffAtkPower = -1)
    {
        SkillBase skill = null;
        try
        {
            skill = TakeFromPool(skillPrefabPath);
            if (skill.Alive() is null)
            {
                ReportFailure(skillHolder, skillPrefabPath, "there is no such skill in the pools");
                return null;
            }
            skill.skillResId = skillPrefabPath;
            // Set after the pool has restored the template's values and before Launch, so the
            // launch already works with them.
            if (delayTime != -1)
                skill.delayTime = delayTime;
            if (buffAtkPower != -1)
                skill.curAtkPower = buffAtkPower;
            // The number this launch is expected to bring, noted beforehand so that an end during
            // Launch can be recognised afterwards.
            int life = skill.lifeNumber + 1;
            skill.Launch(skillHolder, userCamp, pos, dir, skillFinishedCallback);
            if (parentSkill.Alive() is { } parent)
            {
                // A common attack hands its power down, and this comes after buffAtkPower: with 30
                // passed in and 50 on the parent, the child has 50.
                if (parent.SkillAttackType == AttackType.Common)
                {
                    skill.SkillAttackType = AttackType.Common;
                    skill.curAtkPower = parent.curAtkPower;
                }
                skill.ignoreHolderDead = parent.ignoreHolderDead;
            }
            // A skill that ended within its own Launch must not be listed. It is still returned,
            // so callers have to check that it is alive.
            if (!skill.IsEnded(life))
                AddSkill(skill);
            return skill;
        }
        catch (Exception e)
        {
            // An exception costs only this skill: it is reported, noted and destroyed, and the
            // caller gets null as for an unknown path.
            ReportFailure(skillHolder, skillPrefabPath, e.ToString());
            StepFaults.Note(e);
            DestorySkill(skill);
            return null;
        }
    }

    public static SkillBase PlayerCastSkill(PlayerBase skillHolder, string skillPrefabPath, FixVector2 pos, FixVector2 dir,
        int _buffAtkPower = -1)
    {
        // Listeners run before the skill exists, and they hear of the cast even when the spawn
        // then fails.
        if (BattleEventSystem.HasEventListen(ZyQEvent.EVENT_USE_SKILL))
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_USE_SKILL, skillHolder);
        return SpawnSkill(skillPrefabPath, skillHolder.camp, pos, dir, skillHolder, buffAtkPower: _buffAtkPower);
    }

    public static void AddSkill(SkillBase skill)
    {
        if (skill.isAddSkillList)
            return;
        skill.isAddSkillList = true;
        skills.Add(skill);
        // Added in the same step as the skill, so both lists keep the same index for it.
        lives.Add(skill.lifeNumber);
    }

    public static void RemoveSkill(SkillBase skill)
    {
        if (!skill.isAddSkillList)
            return;
        skill.isAddSkillList = false;
        // The entry stays in the list for now, because removing it here would shift the indices
        // under a running Tick.
        pendingRemoveSkills.Add(skill);
    }

    public static void DestorySkill(SkillBase skill)
    {
        if (skill.Alive() is null)
            return;
        // Taken off the running skills before it is unset and recycled, so no later step of the
        // pass ticks an object that is back in its pool.
        RemoveSkill(skill);
        skill.UnitSkill();
        ObjectPool.RecycleObject(skill.Object);
    }

    public static void Tick()
    {
        if (skills.Count == 0)
            return;
        RemovePending();
        // The count is read anew each turn, so a skill spawned during the pass gets its first tick
        // in the same pass.
        for (int i = 0; i < skills.Count; i++)
        {
            var skill = skills[i];
            // If an object listed with life 7 ends and returns as life 8, the old entry sees 8
            // against 7 and is skipped; the new entry further on ticks it.
            if (skill.isAddSkillList && skill.lifeNumber == lives[i])
                StepFaults.Tick(skill);
        }
        RemovePending();
    }

    public static void WriteLogicLog()
    {
        for (int i = 0; i < skills.Count; i++)
        {
            if (skills[i].isAddSkillList)
                skills[i].WriteLogicLog();
        }
    }

    public static string GetLogicCrc()
    {
        var text = new System.Text.StringBuilder("skills=");
        foreach (var skill in skills)
        {
            // Ended skills that still wait for removal are left out, so the text does not depend
            // on when the list is tidied. The order of the list does show in it.
            if (skill.isAddSkillList)
                text.Append(skill.GetLogicCrc());
        }
        return text.ToString();
    }

    /// <summary>Ends every skill and forgets all pools, at the end of a battle.</summary>
    public static void Clear()
    {
        // Destroying only flags and queues, so the list does not shrink under this loop, and
        // skills added by an ending are reached too.
        for (int i = 0; i < skills.Count; i++)
        {
            if (skills[i].isAddSkillList)
                DestorySkill(skills[i]);
        }
        pendingRemoveSkills.Clear();
        skills.Clear();
        lives.Clear();
        skillPools.Clear();
        skillPrefabs.Clear();
        SkillShield.g_skillShields.Clear();
        ForgetSounds();
    }

    private static SkillBase TakeFromPool(string path)
    {
        if (string.IsNullOrEmpty(path) || ObjectPool.mainPool.Alive() is not { } main)
            return null;
        // Known means already used since the last Clear; only the first use looks the pool up and
        // configures it.
        bool isKnown = skillPools.TryGetValue(path, out var pool);
        if (!isKnown)
        {
            pool = main.GetPrefabPool(path);
            if (pool is null)
            {
                Log.Info(path + " 技能没有加入到 Brastow中！");
                return null;
            }
            skillPools.Add(path, pool);
        }
        var skill = main.Spawn(pool, null).Alive()?.Get<SkillBase>();
        if (skill is null)
            return null;
        if (!isKnown)
        {
            // The limits of the pool are authored on the skill itself, so they can be copied only
            // once an instance has been spawned.
            pool.preloadAmount = skill.preloadAmount;
            pool.cullDespawned = true;
            pool.cullAbove = skill.cullAbove;
            pool.cullDelay = skill.cullDelay;
            pool.cullMaxPerPass = skill.cullMaxPerPass;
        }
        // Done at each spawn, since a reused object may carry values from its earlier life.
        skill.Restore(pool.prefab.Prototype.Get<SkillBase>());
        return skill;
    }

    private static void RemovePending()
    {
        for (int i = 0; i < pendingRemoveSkills.Count; i++)
        {
            // Finds the oldest entry, which is the ended one when an object is listed twice; its
            // new life stands further back and stays.
            int at = skills.IndexOf(pendingRemoveSkills[i]);
            if (at < 0)
                continue;
            // RemoveAt keeps the order of the rest, which is the order of ticking.
            skills.RemoveAt(at);
            lives.RemoveAt(at);
        }
        pendingRemoveSkills.Clear();
    }

    private static void ReportFailure(AnimActorBase holder, string path, string why) =>
        Log.Error("发动角色 [" + holder.Alive()?.resId + "] 技能 [" + path + "] 错误！" + why);
}
