using ZyQBase;

namespace ZyQ;

/// <summary>The hero of one participant, a person or a bot.</summary>
public partial class Player : PlayerBase
{
    /// <summary>Seconds taken off the respawn wait.</summary>
    [Authored] public int reliveReduces;

    /// <summary>Skill ids of the fixed skill buttons, in button order.</summary>
    [Authored] public string[] skills = [];

    /// <summary>Logic seconds of the last damage taken or dealt, and the regeneration counter kept by the modes.</summary>
    public int decreaseHPTime, autoRecoverHPAccumTime;

    /// <summary>Skills that add buffs to this hero's common attacks.</summary>
    public readonly List<SkillBase> commonAttackBuffSkills = new();

    /// <summary>Halo skills that follow this hero.</summary>
    public readonly List<SkillBase> haloList = new();

    /// <summary>Force count of the force modes; its badge follows.</summary>
    public int Force { get; set; /*shape*/ }

    /// <summary>Grow items held in the abyss dungeon; their badge follows.</summary>
    public int GrowPropertyCount { get; set; /*shape*/ }

    public Player() => actorType = ActorType.Player;

    public bool IsHuman() => Common.IsHuman(userID);

    public bool IsRobot() => !IsHuman();

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override void OnSearching() { /*shape*/ }

    public void BreakAutoRecoverHP() { /*shape*/ }

    public void ChangeDirection(FixVector2 position) { /*shape*/ }

    public void ChangeDirection(AnimActorBase target) { /*shape*/ }

    public bool AddHaloBuff(SkillBase haloSkill)
    {
        haloList.Add(haloSkill);
        return true;
    }

    /// <summary>Casts the grow skill once per item held.</summary>
    public void AddPlaySoulAttribute() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
}
