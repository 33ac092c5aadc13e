using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A hero who is dressed, plays its clips and shines as machines tell it.</summary>
public sealed class Wardrobe : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        // That of the battles sees too much.
        Camera.Main!.SetActive(false);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        (camera.Size, camera.Background) = (80, new Color(0.47f, 0.62f, 0.35f));
        Assets.Instantiate(Assets.Load<Template>("Example/Wardrobe")!, NewCanvas());
    }
}
