namespace ZyQ;

public enum SubLanuchType
{
    /// <summary>In the direction of the skill.</summary>
    Common = 0,
    Random = 1,
    /// <summary>In a fan.</summary>
    Angle = 2,
}

/// <summary>Launches flying skills while the skill on the same object runs.</summary>
public partial class SkillEmmiter : Component
{
    public SkillBase skill;

    [Authored, TemplateName] public string bulletSkillRes;
    [Authored, TemplateName] public string[] randomBulletResList;
    [Authored, TemplateName] public string[] spawnBulletResList;
    [Authored] public float duration;
    [Authored] public bool randomDuration;
    [Authored] public float minRandomDuration;
    [Authored] public float maxRandomDuration;
    [Authored] public float intervalEmmit;
    [Authored] public bool atOnceEmmit;
    [Authored] public int launchCount = 1;
    [Authored] public SubLanuchType lanuchType = SubLanuchType.Common;

    [Authored] public float bulletRotateAngle;
    public float curBulletRotateAngle;
    [Authored] public float bulletRotateAngleSpeed;
    [Authored] public float bulletIntervalAngle;
    [Authored] public bool isRandomRange;
    [Authored] public bool inverseDir;
    [Authored] public float randomRangeMinRadius;
    [Authored] public float randomRangeMaxRadius;

    [Authored] public bool isTrack;
    [Authored] public bool isOnlyAttackFollowTarget;
    /// <summary>0 for any number.</summary>
    [Authored] public int maxTraceTargetCount;
    public int curTraceTargetCount;
    [Authored] public bool traceRangeTarget = true;
    [Authored] public float traceSearchRange;
    [Authored] public bool spawnNoTargetInRange = true;
    [Authored] public float bulletDurationHasFollowTarget;
    [Authored] public float bulletDurationNoFollowTarget;
    [Authored] public bool isTraceHolderAttackTarget;
    [Authored] public AttackTarget attackTarget1 = AttackTarget.AT_Player;
    [Authored] public AttackTarget attackTarget2 = AttackTarget.AT_NPC;
    [Authored] public AttackTarget attackTarget3 = AttackTarget.AT_Monster;
    [Authored] public AttackTarget attackTarget4 = AttackTarget.AT_Tower;
    [Authored] public AttackStrategy attackStrategy = AttackStrategy.AS_Distance;

    public Fix64 _intervalTime;
    public Fix64 curTickTime;
    public Fix64 curRandomDuration;
    public List<float> launchAreaAngles;
    /// <summary>The life of every launched shot; 0 leaves them their own.</summary>
    public Fix64 bulletAllDuration;

    protected override void OnCreated()
    {
        skill = Get<SkillBase>();
        if (skill.Alive() is null)
            Log.Error($"{Name} has an emitter but no skill");
        else
            skill.emmiter = this;
    }

    /// <summary>What charges may have set in an earlier life.</summary>
    public void RestoreTemplateValues(SkillEmmiter template)
    {
        intervalEmmit = template.intervalEmmit;
        bulletAllDuration = Fix64.Zero;
    }

    public void Init()
    {
        curTraceTargetCount = 0;
        curTickTime = curRandomDuration = Fix64.Zero;
        curBulletRotateAngle = bulletRotateAngle;
        if (duration == 0)
            intervalEmmit = 0;
        if (randomDuration)
            curRandomDuration = DrawInterval();
        _intervalTime = !atOnceEmmit ? Fix64.Zero : randomDuration ? curRandomDuration : (Fix64)intervalEmmit;
        if (bulletIntervalAngle > 0)
            launchAreaAngles ??= Fan();
    }

    public void Tick()
    {
        Fix64 dt = GameTime.deltaTime;
        if (curTickTime <= (Fix64)duration && HasBullets())
        {
            int life = skill.lifeNumber;
            if (_intervalTime >= (randomDuration ? curRandomDuration : (Fix64)intervalEmmit))
            {
                _intervalTime = Fix64.Zero;
                LanuchBullet();
                if (skill.IsEnded(life))
                    return;
                if (randomDuration)
                    curRandomDuration = DrawInterval();
            }
            _intervalTime += dt;
            curTickTime += dt;
        }
        if (bulletRotateAngleSpeed > 0)
            curBulletRotateAngle = (float)((Fix64)curBulletRotateAngle + (Fix64)bulletRotateAngleSpeed * dt);
    }

    public void SetBulletAllDuration(Fix64 allDuration) => bulletAllDuration = allDuration;

    public FixVector2 RandomPos() =>
        CommonHelper.RandomHaloPos(skill.LogicPos, (Fix64)randomRangeMinRadius, (Fix64)randomRangeMaxRadius);

    public FixVector2 GetEmmitPos() => isRandomRange ? RandomPos() : skill.LogicPos;

    public void WriteLogicLog() => GameLogicProcess.WriteLogicLog(
        $"SkillEmmiter ->bulletAllDuration:{bulletAllDuration}curRandomDuration:{curRandomDuration}curTickTime:{curTickTime}"
        + $"curTraceTargetCount:{curTraceTargetCount}_intervalTime:{_intervalTime}launchAreaAngles:{launchAreaAngles}");

    private Fix64 DrawInterval() => GameLogicProcess.RandomRange((Fix64)minRandomDuration, (Fix64)maxRandomDuration);

    private bool HasBullets() =>
        !string.IsNullOrEmpty(bulletSkillRes) || randomBulletResList is { Length: > 0 } || spawnBulletResList is { Length: > 0 };

    /// <summary>Centred on the direction of the skill.</summary>
    private List<float> Fan()
    {
        var angles = new List<float>(launchCount);
        // Whole division: an even fan has no middle shot.
        float middle = launchCount / 2 - 0.5f * (1 - launchCount % 2);
        for (int i = 0; i < launchCount; i++)
            angles.Add((i - middle) * bulletIntervalAngle - (inverseDir ? 180 : 0));
        return angles;
    }
}
