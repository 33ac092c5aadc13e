/*
 * Puts the features of images and texts side by side on one canvas, for a look by eye. Build
 * creates all elements once and keeps the filled images and the counter in fields. Pulse calls
 * Step in its update, and Step moves just those fields: the fill amounts and the running time.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>What pictures and texts can do: fills, frames, outlines, marks, sizes, masks.</summary>
public sealed class Interface : TestScene
{
    private readonly List<Image> fills = [];
    /// <summary>
    /// Set in Build before Pulse gets its callback, so Step does not meet the null.
    /// </summary>
    private Text counter = null!;

    public override void Build()
    {
        new SceneObject("Camera").Add<Camera>().Background = new Color(0.2f, 0.25f, 0.22f);
        var canvas = NewCanvas();
        var shield = Assets.Load<Sprite>("Scenes/Shield");

        (FillMethod Method, int Origin)[] kinds =
        [
            (FillMethod.Horizontal, 0), (FillMethod.Vertical, 0), (FillMethod.Radial90, 0), (FillMethod.Radial180, 0), (FillMethod.Radial360, 2),
        ];
        for (int i = 0; i < kinds.Length; i++)
        {
            var image = NewElement<Image>(canvas, kinds[i].Method.ToString(), -540 + i * 150, 260, 120, 132);
            image.Sprite = shield;
            image.FillMethod = kinds[i].Method;
            image.FillOrigin = kinds[i].Origin;
            fills.Add(image);
        }

        for (int i = 0; i < 6; i++)
        {
            // The square term widens the steps as the letters grow: the first two texts are 142
            // apart, the last two 238.
            var text = NewElement<Text>(canvas, "Size", -580 + i * i * 12 + i * 130, 120, 160, 60);
            text.FontSize = 12 + i * 6;
            text.Value = "Hero 120";
            text.Wrap = false;
            // Outline and weight are mixed: text 1 is outlined, 4 is bold, 3 and 5 are both, 0 and
            // 2 are plain.
            text.Outline = i % 2 == 1 ? Color.Black : Color.Clear;
            text.Style = i >= 3 ? FontStyle.Bold : FontStyle.Normal;
        }

        var marked = NewElement<Text>(canvas, "Marks", -330, 20, 620, 60);
        marked.Markup = true;
        marked.Value = "Deals <color=#ff8040>125</color> damage and <b>stuns</b> for <size=36>2</size> <i>seconds</i>";

        var body = NewElement<Text>(canvas, "Paragraph", -420, -140, 440, 180);
        body.Align = TextAlign.TopLeft;
        body.FontSize = 20;
        // The Chinese and Thai lines hold no blanks, so breaking at blanks alone would not fit
        // them into the width.
        body.Value = "A paragraph that is broken into lines at its blanks, as wide as its rectangle and no wider.\n英雄们正在等待，胜利属于勇敢的人。战斗即将开始！\nเหล่าฮีโร่กำลังรออยู่ในสนามรบเพื่อชัยชนะของทุกคน";

        var window = NewElement<Image>(canvas, "Mask", 60, -140, 200, 160);
        window.Color = new Color(0, 0, 0, 0.4f);
        window.Object.Add<Mask>();
        // A child of the masked window, and at 176 higher than the window's 160, so some of it
        // must be cut off.
        var inside = NewElement<Image>(window.Object, "Cut", 70, 50, 160, 176);
        inside.Sprite = shield;

        var grey = NewElement<Image>(canvas, "Grey", 260, -140, 120, 132);
        grey.Sprite = shield;
        // A material of its own, so that the greyness does not reach the other images with the
        // same sprite.
        grey.Material = new Material();
        grey.Material.SetFloat(Material.Greyness, 1);
        var light = NewElement<Image>(canvas, "Additive", 400, -140, 120, 132);
        light.Sprite = shield;
        light.Material = new Material { Shader = Shader.Additive };

        var turned = NewElement<Text>(canvas, "Turned", 520, 200, 200, 60);
        turned.Value = "Turned";
        turned.FontSize = 40;
        turned.Transform.LocalEuler = new Vec3(0, 0, 20);

        counter = NewElement<Text>(canvas, "Counter", 400, 20, 200, 60);
        counter.FontSize = 40;
        // Connected last, when the images and the counter that Step uses exist.
        canvas.Add<Pulse>().Step = Step;
    }

    private void Step()
    {
        // The remainder makes the fill jump back to empty after each 1 / 0.3, about 3.3 seconds:
        // at time 5 it is half.
        float fill = (float)(Clock.GameTime * 0.3 % 1);
        foreach (var image in fills)
            image.Fill = fill;
        // The invariant culture keeps the decimal point the same on each machine.
        counter.Value = Clock.GameTime.ToString("0.00", System.Globalization.CultureInfo.InvariantCulture);
    }
}

/// <summary>Calls back in every frame.</summary>
public sealed class Pulse : Component
{
    /// <summary>
    /// May stay null, in which case the update does nothing.
    /// </summary>
    public Action? Step;

    protected override void OnUpdate() => Step?.Invoke();
}
