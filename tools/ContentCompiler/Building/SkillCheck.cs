using System.Reflection;
using Engine;
using ZyQ;
using ZyQBase;

namespace ContentCompiler.Building;

/// <summary>What a skill launches in the very step in which it works itself, or more than once.</summary>
internal readonly record struct Launch(string Path, string Next, Misfit Place)
{
    /// <summary>Pools know a skill by its file's name.</summary>
    public string Skill => Path[(Path.LastIndexOf('/') + 1)..];
}

/// <summary>Finds skills that do nothing of what is written in them, and those of which there are ever more.</summary>
internal static class SkillCheck
{
    /// <summary>What is written down and never comes to anything.</summary>
    public static IEnumerable<Misfit> FindIdle(SceneObject template) => FindUntouching(template).Concat(
        from buff in AllIn<BuffBase>(template)
        let wrong = buff.Config is { cancelType: BuffCancelType.BCT_SkillFinished, duration: > 0 } ? "it ends with its skill, whatever its duration: say cancelType: BCT_Duration"
            : EndsFirst(buff.Config) ? "it ends before its first step: say duration"
            : NeverWorks(buff.Config) ? "it works again and again, but never begins: say execContinuousInterval" : null
        where wrong is not null
        select At(buff, wrong));

    /// <summary>Whom a skill hits is decided by its collider; a dash hits whom it passes.</summary>
    private static IEnumerable<Misfit> FindUntouching(SceneObject template)
    {
        foreach (var skill in AllIn<SkillBase>(template).Where(static skill => skill is not SkillDash))
        {
            var buffs = BuffsOf(skill);
            if (skill.Get<Collider2D>() is not null)
            {
                foreach (var buff in buffs.Where(buff => buff.Config.targetType == TargetType.EnemyInRange && skill.castTargetType != SkillBase.CastTargetType.Enemy))
                    yield return At(buff, $"'{skill.Name}' touches friends, so nobody gets this buff: say targetType: OurInRange");
                // How long a shot flies may be up to who launches it.
                if (skill is not SkillBullet && skill.attackDelayTime >= skill.duration)
                    yield return new Misfit(skill, "", "", $"'{skill.Name}' is over before it hits: its duration is {skill.duration}, its attackDelayTime {skill.attackDelayTime}");
                continue;
            }
            bool isBlow = buffs.Count == 0 || skill.hitFlash || skill.isAttackDestroy || !string.IsNullOrEmpty(skill.attackEffect);
            if (skill.atkPower > 0 && isBlow && !LeadsOn(skill))
                yield return new Misfit(skill, "", "", $"'{skill.Name}' has no collider, so it hits nobody; if that is meant, say atkPower: 0");
            foreach (var buff in buffs.Where(static buff => buff.Config.targetType is TargetType.EnemyInRange or TargetType.OurInRange))
                yield return At(buff, $"'{skill.Name}' has no collider, so nobody gets this buff; its wielder does with targetType: Self");
        }
    }

    public static IEnumerable<Launch> LaunchesOf(SceneObject template, string path) =>
        from skill in AllIn<SkillBase>(template)
        from place in FollowersOf(skill)
        where !string.IsNullOrEmpty(place.Value)
        select new Launch(path, place.Value, place);

    /// <summary>Skills that lead back to themselves. One that follows itself later, and alone, may do so.</summary>
    public static IEnumerable<Launch> FindEndless(IReadOnlyCollection<Launch> launches)
    {
        var next = launches.ToLookup(static launch => launch.Skill, static launch => launch.Next, StringComparer.Ordinal);
        bool LeadsTo(string skill, string other, HashSet<string> seen) =>
            skill == other || (seen.Add(skill) && next[skill].Any(follower => LeadsTo(follower, other, seen)));
        return
            from launch in launches
            where LeadsTo(launch.Next, launch.Skill, [])
            select launch with { Place = launch.Place with { Message = $"'{launch.Next}' launches '{launch.Skill}' again, and so without end" } };
    }

    private static IEnumerable<Misfit> FollowersOf(SkillBase skill)
    {
        static Misfit At(Component component, string field, string value) => new(component, field, value, "");
        bool beginsAtOnce = skill.delayTime <= GameLogicProcess.FRAME_TIME / 1000f;
        if (skill.Get<SkillEmmiter>() is { } emitter && ((beginsAtOnce && ShootsAtOnce(emitter)) || ShootsAgain(emitter, skill.duration)))
        {
            yield return At(emitter, nameof(emitter.bulletSkillRes), emitter.bulletSkillRes);
            foreach (string shot in emitter.randomBulletResList ?? [])
                yield return At(emitter, nameof(emitter.randomBulletResList), shot);
            foreach (string shot in emitter.spawnBulletResList ?? [])
                yield return At(emitter, nameof(emitter.spawnBulletResList), shot);
        }
        if (!beginsAtOnce)
            yield break;
        bool hitsAtOnce = skill.attackDelayTime <= 0;
        if (skill.duration <= 0 || (skill.isAttackDestroy && hitsAtOnce))
            yield return At(skill, nameof(skill.skillEndUseSkill), skill.skillEndUseSkill);
        if (skill.duration <= 0 && skill.autoCastLinkedSkillByDurationIsOver && skill.HasLinkedSkillNotCharge())
            yield return At(skill, nameof(skill.linkedSkill), skill.linkedSkill);
        if (skill is SkillTeleport { teleportType: TeleportType.Position } leap)
        {
            yield return At(leap, nameof(leap.firstSkillID), leap.firstSkillID);
            yield return At(leap, nameof(leap.secondSkillID), leap.secondSkillID);
        }
        foreach (var buff in BuffsOf(skill).OfType<BuffUseSkill>().Where(buff => WorksAtOnce(buff._config) && (hitsAtOnce || buff._config.targetType == TargetType.Self)))
            yield return At(buff, nameof(buff._config.skillName), buff._config.skillName);
    }

    private static bool ShootsAtOnce(SkillEmmiter emitter) => emitter.atOnceEmmit || emitter.duration <= 0 || IntervalOf(emitter) <= 0;

    private static bool ShootsAgain(SkillEmmiter emitter, float life) =>
        emitter.launchCount > 1 || (emitter.duration > 0 && Math.Min(emitter.duration, life) >= 2 * IntervalOf(emitter));

    private static float IntervalOf(SkillEmmiter emitter) => emitter.randomDuration ? emitter.minRandomDuration : emitter.intervalEmmit;

    /// <summary>Whatever waits for an event, for luck or for another buff comes to an end by itself.</summary>
    private static bool WorksAtOnce(BuffBaseEntity buff) =>
        buff is { activateType: BuffExecuteType.BET_Immediately, isKillExec: false, buffActivityRandom: 1, dependBuffs: null or { Length: 0 } }
        && (!buff.isExecContinuous || buff.isImmediatelyExecute);

    /// <summary>Those that only change what their host is begin with the step after they came. Cool-downs and layers count at once.</summary>
    private static bool EndsFirst(BuffBaseEntity buff) =>
        buff is { cancelType: BuffCancelType.BCT_Duration, duration: <= 0, spawnBuffs: null or { Length: 0 } } and not (BuffDecreaseCDEntity or BuffOverlapBuffEntity)
        && Overrides(buff, "TickImpl") && !Overrides(buff, "ExecuteImpl");

    /// <summary>Those that only change what their host is do so in each step, and need no such time.</summary>
    private static bool NeverWorks(BuffBaseEntity buff) =>
        buff is { isExecContinuous: true, isImmediatelyExecute: false, execContinuousInterval: <= 0, execContinuousCommonAttackTimes: 0, execContinuousBehitTimes: 0 }
        && Overrides(buff, "ExecuteImpl");

    private static bool Overrides(BuffBaseEntity buff, string deed) =>
        buff.GetType().GetMethod(deed, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(BuffBaseEntity);

    /// <summary>It does something without a hit of its own.</summary>
    private static bool LeadsOn(SkillBase skill) =>
        skill is SkillTeleport or SkillChainDash or SkillSummonNpc or SkillSummonMonster or SkillPressCharge or SkillShield or SkillAltar or SkillPosionCircle
        || !skill.IsCommonSkill() || !string.IsNullOrEmpty(skill.skillEndUseSkill)
        || (skill.Get<SkillEmmiter>() is { } emitter && emitter.bulletSkillRes != skill.Name) || AllIn<SkillBase>(skill.Object).Count > 1;

    /// <summary>Several of a class are told apart by their names.</summary>
    private static Misfit At(BuffBase buff, string message) =>
        buff.Config.name is { Length: > 0 } name ? new Misfit(buff, nameof(buff.Config.name), name, message) : new Misfit(buff, "", "", message);

    private static List<BuffBase> BuffsOf(SkillBase skill)
    {
        var buffs = new List<BuffBase>();
        skill.Object.GetAll(buffs);
        return buffs;
    }

    private static List<T> AllIn<T>(SceneObject template) where T : Component
    {
        var all = new List<T>();
        template.GetAllInChildren(all, inactive: true);
        return all;
    }
}
