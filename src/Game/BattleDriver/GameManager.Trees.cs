using ZyQBase;

namespace ZyQ;

/// <summary>The bots' behaviour trees.</summary>
public partial class GameManager
{
    /// <summary>Every tree added in this battle; the lockstep loop ticks a third of them each step.</summary>
    public static List<TreeRunner> bts = new();

    /// <summary>The tree that takes over an idle human player.</summary>
    public static string managedAIAsset;

    public TreeRunner AddAIComponent(Player player, string assetName) => default /*shape*/;

    public void RemoveAIComponent(Player player) { /*shape*/ }

    public void EnableAllAITrees() { /*shape*/ }

    public void DisableAllAITrees() { /*shape*/ }
}
