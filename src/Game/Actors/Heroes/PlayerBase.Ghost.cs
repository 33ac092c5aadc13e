using ZyQBase;

namespace ZyQ;

/// <summary>The form that a dead hero takes in the dungeon.</summary>
public partial class PlayerBase
{
    protected string origResId;
    protected SkeletonAnimation origBoneAnim;

    public bool IsGhost() => origBoneAnim.Alive() is not null;

    public void BeginGhostDungeon(Player player, DungeonGhost ghostData) { /*shape*/ }

    public void EndGhostDungeon(Player player, DungeonGhost ghostData) { /*shape*/ }
}
