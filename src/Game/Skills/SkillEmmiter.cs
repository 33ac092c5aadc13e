using ZyQBase;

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

    [Authored] public string bulletSkillRes;
    [Authored] public string[] randomBulletResList;
    [Authored] public string[] spawnBulletResList;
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

    protected override void OnCreated() { /*shape*/ }

    public void RestoreTemplateValues(SkillEmmiter template) { /*shape*/ }

    public void Init() { /*shape*/ }
    public void Tick() { /*shape*/ }
    public void OnCollideActor(AnimActorBase actor) { /*shape*/ }
    public void SetBulletAllDuration(Fix64 allDuration) => bulletAllDuration = allDuration;
    public FixVector2 RandomPos() => default /*shape*/;
    public FixVector2 GetEmmitPos() => default /*shape*/;
    public void WriteLogicLog() { /*shape*/ }
}
