/*
 * Lays out the icons of the skills in a grid, each with its resource name below. Build goes
 * through the SkillInfo rows in order and loads a sprite for each.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>The signs of all skills, as large as on their buttons.</summary>
public sealed class Icons : TestScene
{
    private const int PerLine = 10;

    public override void Build()
    {
        new SceneObject("Camera").Add<Camera>().Background = new Color(0.36f, 0.55f, 0.3f);
        var canvas = NewCanvas();
        var rows = DataManager.GetDataClass<GameData>("GameData").SkillInfo;
        int shown = 0;
        foreach (var row in rows)
        {
            // A row without a sprite takes no place, as the counter rises just for icons that are
            // drawn.
            if (Assets.Load<Sprite>($"Icon/{row.ResId}") is not { } sprite)
                continue;
            var image = NewElement<Image>(canvas, row.ResId, -560 + shown % PerLine * 124, 280 - shown / PerLine * 160, 104, 104);
            image.Sprite = sprite;
            var label = NewElement<Text>(image.Object, "Name", 0, -66, 124, 24);
            label.FontSize = 13;
            label.Value = row.ResId;
            shown++;
        }
    }
}
