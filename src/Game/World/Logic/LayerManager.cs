/*
 * Each layer is a shared object that holds only a name until its number is first needed; Index
 * then looks it up and keeps it, and both Mask and the conversion to int go through Index.
 */
namespace ZyQ;

/// <summary>The battle's collision layers. Their numbers belong to the layer settings and are looked up on first use.</summary>
public static class LayerManager
{
    public static readonly LayerIndex DefaultLayer = new("Default");
    public static readonly LayerIndex LayerActors = new("Actors");
    public static readonly LayerIndex LayerTowers = new("Tower");
    public static readonly LayerIndex LayerMonsters = new("Monsters");
    public static readonly LayerIndex LayerFence = new("Fence");
    public static readonly LayerIndex LayerFenceMonsters = new("FenceMonsters");
    public static readonly LayerIndex LayerFencePlayers = new("FencePlayers");
    public static readonly LayerIndex BGLayer = new("BG");
    public static readonly LayerIndex SoulLayer = new("Souls");
    public static readonly LayerIndex SkillLayer = new("Skills");
    public static readonly LayerIndex ObstacleLayer = new("Obstacles");
    public static readonly LayerIndex GrassesLayer = new("Grasses");

    public class LayerIndex(string name)
    {
        public readonly string name = name;
        /// <summary>
        /// -1 marks a number not yet looked up; should a lookup itself return -1, the next use asks
        /// again.
        /// </summary>
        public int idx = -1;

        public int Index => idx == -1 ? idx = Layers.Index(name) : idx;
        /// <summary>
        /// One bit for the layer: index 8 gives 256.
        /// </summary>
        public int Mask => 1 << (Index & 31);

        /// <summary>
        /// Yields the layer's index, not its mask, so code that needs a bit set must ask for Mask.
        /// </summary>
        public static implicit operator int(LayerIndex layer) => layer.Index;
    }
}
