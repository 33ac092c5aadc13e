using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>The start where a server has patches: needs its address, with --updates or in hosts.txt. Else it begins to play at once.</summary>
public sealed class Updates : TestScene
{
    private const string First = "Prefab/UI/Screens/Loading";

    public override void Build()
    {
        if (!LoadSystem.IsWanted)
        {
            new Play().Build();
            return;
        }
        Scene.Define(LoadSystem.GameScene, static () => new Play().Build());
        Assets.Instantiate(Assets.Load<Template>(First)!);
    }
}
