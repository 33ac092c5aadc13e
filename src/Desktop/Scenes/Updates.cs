using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>The start where a server has patches: needs its address, with --updates or in hosts.txt. Else it begins to play at once.</summary>
public sealed class Updates : TestScene
{
    private const string First = "Prefab/UI/Screens/Loading";

    public override void Build() => Begin(static () => new Play().Build());

    /// <summary>Runs the action when nothing is left to be patched.</summary>
    public static void Begin(Action play)
    {
        if (!LoadSystem.IsWanted)
        {
            play();
            return;
        }
        Scene.Define(LoadSystem.GameScene, play);
        Assets.Instantiate(Assets.Load<Template>(First)!);
    }
}
