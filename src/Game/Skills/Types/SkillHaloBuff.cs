namespace ZyQ;

/// <summary>A halo that its hero knows of and can hide.</summary>
public class SkillHaloBuff : SkillAOE
{
    protected override void InitSkillImpl()
    {
        if (holder is Player player)
            player.AddHaloBuff(this);
        base.InitSkillImpl();
    }

    /// <summary>Pooled skills come back as others': hiding this hero must not hide theirs.</summary>
    protected override void UnitSkillImpl()
    {
        if (holder is Player player)
            player.haloList.Remove(this);
        base.UnitSkillImpl();
    }
}
