using ZyQBase;

namespace ZyQ;

/// <summary>The capture point in the middle of the arena.</summary>
public partial class SkillAltar : SkillAOE
{
    public enum AltarStat
    {
        /// <summary>Closed.</summary>
        Idle = 0,
        /// <summary>Open.</summary>
        Contention = 1,
        /// <summary>Captured.</summary>
        Hold = 2,
        ColdDown = 3,
    }

    public class SummonPlayer
    {
        public Player mPlayer;
        /// <summary>The time since the last gain of points.</summary>
        public float mCurTickTime;
    }

    public SkeletonAnimation boneAnim;
    [Authored] public int attackDefenseTowerPoints;
    [Authored] public int perSecondIncreaseAttackDefenseTowerPoints;
    [Authored] public float increaseAttackDefenseTowerPointsDuration = 0.5f;
    [Authored] public int enableTime;
    [Authored] public float attackDefenseTowerDuration;
    public Fix64 curAttackTickTime;
    [Authored] public int coldDownDuration;
    [Authored] public string attackRedDefenseTowerSkill;
    [Authored] public string attackBlueDefenseTowerSkill;
    [Authored] public string contentionBuildingEffect;
    [Authored] public string contentionCircleEffect;
    [Authored] public string redHoldBuildingEffect;
    [Authored] public string redHoldCircleEffect;
    [Authored] public string blueHoldBuildingEffect;
    [Authored] public string blueHoldCircleEffect;
    [Authored] public AltarIcon miniMapIcon;
    public int curCountDown;
    public Material matAllyProgress;
    public Material matEnemyProgress;
    public ParticleSystem buildingEffect;
    public ParticleSystem circleEffect;
    public AltarStat stat = AltarStat.Idle;
    public bool isBlueHold;
    public int curAllySummonPoints;
    public int curEnemySummonPoints;
    public List<SummonPlayer> summonPlayers = new();

    public int CurAllySummonPoints
    {
        get => curAllySummonPoints;
        set => curAllySummonPoints = value;
    }

    public int CurEnemySummonPoints
    {
        get => curEnemySummonPoints;
        set => curEnemySummonPoints = value;
    }

    /// <summary>Open to every camp or to none.</summary>
    public bool IsOpen(Camp camp) => stat == AltarStat.Contention;

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
