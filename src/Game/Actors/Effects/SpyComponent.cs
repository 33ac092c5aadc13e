namespace ZyQ;

/// <summary>Keeps a disguised hero's own body.</summary>
public class SpyComponent : Component
{
    public SkeletonAnimation origBoneAnim;
}
