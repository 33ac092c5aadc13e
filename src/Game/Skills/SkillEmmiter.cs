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

    /// <summary>What it launches.</summary>
    [Authored, TemplateName] public string bulletSkillRes;
    /// <summary>One of these each time instead.</summary>
    [Authored, TemplateName] public string[] randomBulletResList;
    /// <summary>All of these each time instead.</summary>
    [Authored, TemplateName] public string[] spawnBulletResList;
    /// <summary>Seconds in which it launches.</summary>
    [Authored] public float duration;
    /// <summary>The time between two launches is drawn between the two bounds.</summary>
    [Authored] public bool randomDuration;
    [Authored] public float minRandomDuration;
    [Authored] public float maxRandomDuration;
    /// <summary>Seconds between two launches.</summary>
    [Authored] public float intervalEmmit;
    /// <summary>The first comes without a wait.</summary>
    [Authored] public bool atOnceEmmit;
    /// <summary>At each launch.</summary>
    [Authored] public int launchCount = 1;
    /// <summary>Which way the shots go.</summary>
    [Authored] public SubLanuchType lanuchType = SubLanuchType.Common;

    /// <summary>Degrees from the skill's own way.</summary>
    [Authored] public float bulletRotateAngle;
    public float curBulletRotateAngle;
    /// <summary>Degrees a second by which that way turns on.</summary>
    [Authored] public float bulletRotateAngleSpeed;
    /// <summary>Degrees between two shots of a fan.</summary>
    [Authored] public float bulletIntervalAngle;
    /// <summary>Starts from anywhere in a ring round the skill.</summary>
    [Authored] public bool isRandomRange;
    /// <summary>The other way round: inwards, or backwards for a fan.</summary>
    [Authored] public bool inverseDir;
    [Authored] public float randomRangeMinRadius;
    [Authored] public float randomRangeMaxRadius;

    /// <summary>The shots home in on somebody.</summary>
    [Authored] public bool isTrack;
    /// <summary>They fly past everybody else.</summary>
    [Authored] public bool isOnlyAttackFollowTarget;
    /// <summary>0 for any number.</summary>
    [Authored] public int maxTraceTargetCount;
    public int curTraceTargetCount;
    /// <summary>Looks for targets around at each launch; off, it takes whom the skill touches.</summary>
    [Authored] public bool traceRangeTarget = true;
    /// <summary>How near those targets have to be.</summary>
    [Authored] public float traceSearchRange;
    /// <summary>Launches one into the blue when nobody is near.</summary>
    [Authored] public bool spawnNoTargetInRange = true;
    /// <summary>Seconds that a shot lives with a target.</summary>
    [Authored] public float bulletDurationHasFollowTarget;
    /// <summary>Seconds that one lives without.</summary>
    [Authored] public float bulletDurationNoFollowTarget;
    /// <summary>Goes after whom the wielder is fighting, if anybody.</summary>
    [Authored] public bool isTraceHolderAttackTarget;
    /// <summary>The order in which kinds of targets are looked for.</summary>
    [Authored] public AttackTarget attackTarget1 = AttackTarget.AT_Player;
    [Authored] public AttackTarget attackTarget2 = AttackTarget.AT_NPC;
    [Authored] public AttackTarget attackTarget3 = AttackTarget.AT_Monster;
    [Authored] public AttackTarget attackTarget4 = AttackTarget.AT_Tower;
    /// <summary>Which of several of one kind it takes.</summary>
    [Authored] public AttackStrategy attackStrategy = AttackStrategy.AS_Distance;

    public Fix64 _intervalTime;
    public Fix64 curTickTime;
    public Fix64 curRandomDuration;
    public List<float> launchAreaAngles;
    /// <summary>The life of every launched shot; 0 leaves them their own.</summary>
    public Fix64 bulletAllDuration;

    protected override void OnCreated()
    {
        AuthoredValues.Prepare(GetType());
        skill = Get<SkillBase>();
        if (skill.Alive() is null)
            Log.Error($"{Name} has an emitter but no skill");
        else
            skill.emmiter = this;
    }

    /// <summary>What others may have set in an earlier life.</summary>
    public void RestoreTemplateValues(SkillEmmiter template)
    {
        AuthoredValues.Restore(template, this);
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
