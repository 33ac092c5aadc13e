/*
 * Fills one screen with many sprites, animated heroes and texts to show a heavy load. Build makes
 * everything in one go: a floor of 15 by 9 tiles, then 200 things, then 30 heroes with a Walker
 * each and a label on the canvas. The shield sprite is loaded once and shared by tiles and things.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>As much as a full battle shows at once: ground over the whole screen, thirty fighters, their names, two hundred things lying about.</summary>
public sealed class Crowd : TestScene
{
    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = 180;
        var shield = Assets.Load<Sprite>("Scenes/Shield")!;
        for (int y = -4; y <= 4; y++)
        {
            for (int x = -7; x <= 7; x++)
            {
                var tile = new SceneObject("Ground").Add<SpriteRenderer>();
                tile.Sprite = shield;
                tile.Color = (x + y) % 2 == 0 ? new Color(0.3f, 0.5f, 0.3f) : new Color(0.35f, 0.55f, 0.3f);
                tile.Size = new Vec2(60, 60);
                tile.Order = -10;
                // Tiles are 60 wide but stand 48 and 44 apart, so neighbours overlap and leave no
                // gaps.
                tile.Transform.Position = new Vec3(x * 48, y * 44);
            }
        }
        for (int i = 0; i < 200; i++)
        {
            var thing = new SceneObject("Thing").Add<SpriteRenderer>();
            thing.Sprite = shield;
            thing.Size = new Vec2(12, 13);
            // The remainders scatter the things without a random source, so each run looks alike:
            // i = 5 lands at -125, -155.
            float y = i * 71 % 340 - 170;
            thing.Transform.Position = new Vec3(i * 37 % 620 - 310, y, y);
        }
        var canvas = NewCanvas();
        for (int i = 0; i < 30; i++)
        {
            var hero = new SceneObject("Hero").Add<SkeletonAnimation>();
            hero.Clips = Assets.Load<ClipSet>("Anim/Hero_Torvin");
            var walker = hero.Object.Add<Walker>();
            // Eight to a row, so the fourth row has six: i = 29 is centred at 120, 105.
            walker.Centre = new Vec2(i % 8 * 80 - 280, i / 8 * 85 - 150);
            walker.Radius = 16 + i % 5 * 3;
            var name = NewElement<Text>(canvas, "Name", i % 8 * 166 - 580, i / 8 * 177 - 180, 160, 30);
            name.Value = $"Torvin {i}";
            name.FontSize = 18;
            name.Outline = Color.Black;
        }
    }
}
