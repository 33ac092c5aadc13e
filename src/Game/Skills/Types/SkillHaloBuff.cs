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
}
