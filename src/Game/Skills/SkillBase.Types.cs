namespace ZyQBase;

public abstract partial class SkillBase
{
    /// <summary>How the player aims the skill.</summary>
    public enum CastType
    {
        HolderTransform = 0,
        SelectPosition = 1,
        SelectDirection = 2,
        SelectDirectionRange = 3,
        HolderSelf = 4,
        SelectDirectionFan = 5,
    }

    public enum FollowType
    {
        None = 0,
        /// <summary>The holder.</summary>
        Caster = 1,
        /// <summary>The first actor that the skill hits.</summary>
        Target = 2,
    }

    /// <summary>Whom the hits affect.</summary>
    public enum CastTargetType
    {
        Enemy = 0,
        Ally = 1,
        /// <summary>Allies except the holder.</summary>
        Partner = 2,
        /// <summary>The holder only.</summary>
        Self = 3,
    }

    public enum SkillItemType
    {
        None = 0,
        Halo = 1,
        SkillCard = 2,
        Trap = 3,
    }

    public enum ChargeParamType
    {
        Damage = 0,
        Range = 1,
        FlyDuration = 2,
    }

    public struct ChargeParam
    {
        [Authored] public ChargeParamType type;
        /// <summary>Without any charge.</summary>
        [Authored] public float min;
        /// <summary>At full charge.</summary>
        [Authored] public float max;
    }

    public struct ChargeParamList
    {
        [Authored] public ChargeParam[] chargeParams;
    }

    public struct ChargeRateSkill
    {
        /// <summary>The share of a full charge from which it is this one.</summary>
        [Authored, Share] public float chargeRate;
        [Authored, TemplateName] public string skillRes;
    }

    public struct ChargeRateSkillList
    {
        /// <summary>In ascending order of their rates.</summary>
        [Authored] public ChargeRateSkill[] chargeRateSkills;
    }

    public enum ConditionTriggerType
    {
        /// <summary>On the first hit that counts.</summary>
        Hit = 0,
        /// <summary>When the skill is cast.</summary>
        None = 1,
    }

    /// <summary>Which camps the automatic aim considers, seen from the main player.</summary>
    public enum CampType
    {
        Enemy = 0,
        Our = 1,
        /// <summary>Any camp.</summary>
        Not = 2,
    }

    public enum SelectTargetType
    {
        /// <summary>The nearest.</summary>
        Lately = 0,
        MinHp = 1,
        MaxHp = 2,
    }
}
