namespace ZyQ;

/// <summary>Stops the shots that come near it.</summary>
public class SkillShield : SkillBullet
{
    /// <summary>The live shields in the order they started.</summary>
    public static readonly List<SkillShield> g_skillShields = new();

    /// <summary>Shown where a shot is stopped.</summary>
    [Authored, TemplateName] public string shieldEffect;

    protected override void InitSkillImpl()
    {
        g_skillShields.Add(this);
        base.InitSkillImpl();
    }

    protected override void UnitSkillImpl()
    {
        g_skillShields.Remove(this);
        base.UnitSkillImpl();
    }
}
