namespace ZyQ;

/// <summary>A halo that its hero knows of and can hide.</summary>
public class SkillHaloBuff : SkillAOE
{
    private Player wearer;

    protected override void InitSkillImpl()
    {
        wearer = holder as Player;
        wearer.Alive()?.AddHaloBuff(this);
        base.InitSkillImpl();
    }

    /// <summary>Pooled skills come back as others': hiding this hero must not hide theirs.</summary>
    protected override void UnitSkillImpl()
    {
        wearer.Alive()?.haloList.Remove(this);
        wearer = null;
        base.UnitSkillImpl();
    }
}
