namespace Engine;

public enum CanvasMode
{
    Overlay,
    Camera,
    World,
}

/// <summary>The root of interface elements. On an overlay the world position of an element is its screen point.</summary>
public sealed class Canvas : Component
{
    private static readonly List<Canvas> Live = [];

    private (int Width, int Height, float Size, Vec3 At, CanvasMode Mode) fitted;

    [Authored]
    public CanvasMode Mode { get; set; }

    [Authored]
    public Camera? Camera { get; set; }

    [Authored]
    public bool OverrideSorting { get; set; }

    [Authored]
    public int Order { get; set; }

    /// <summary>Screen pixels for one interface unit.</summary>
    public float ScaleFactor { get; private set; } = 1;

    /// <summary>Not below another canvas.</summary>
    public bool IsRoot => Object.Parent?.GetInParents<Canvas>() is null;

    /// <summary>Every active canvas, in the order of activation.</summary>
    public static IReadOnlyList<Canvas> All => Live;

    /// <summary>What turns screen points into its plane; none on overlays.</summary>
    public Camera? EventCamera => Mode == CanvasMode.Overlay ? null : Camera.Alive() ?? Engine.Camera.Main;

    protected internal override void OnCreated() => Fit();

    protected internal override void OnActivated()
    {
        Live.Add(this);
        Fit();
    }

    protected internal override void OnDeactivated() => Live.Remove(this);

    internal static void FitAll()
    {
        foreach (var canvas in Live)
            canvas.Fit();
    }

    /// <summary>Spans the screen, or the view of its camera, when either has changed.</summary>
    private void Fit()
    {
        if (Mode == CanvasMode.World || Object.Rect is not { } rect || !IsRoot)
            return;
        var camera = Mode == CanvasMode.Camera ? EventCamera : null;
        var now = (Screen.Width, Screen.Height, Size: camera?.Size ?? 0, At: camera?.Transform.Position ?? default, Mode);
        if (now.Width == fitted.Width && now.Height == fitted.Height && now.Size == fitted.Size && now.At.SameBits(fitted.At) && now.Mode == fitted.Mode)
            return;
        fitted = now;
        ScaleFactor = Get<CanvasScaler>()?.FactorFor(Screen.Width, Screen.Height) ?? 1;
        rect.SizeDelta = new Vec2(Screen.Width / ScaleFactor, Screen.Height / ScaleFactor);
        rect.Pivot = new Vec2(0.5f, 0.5f);
        float unit = camera is null ? ScaleFactor : ScaleFactor * camera.Reach.Y * 2 / Screen.Height;
        rect.LocalScale = new Vec3(unit, unit, 1);
        rect.Position = camera is null
            ? new Vec3(Screen.Width * 0.5f, Screen.Height * 0.5f)
            : camera.Transform.Position + camera.Transform.Rotation * new Vec3(0, 0, 100);
        if (camera is not null)
            rect.Rotation = camera.Transform.Rotation;
    }
}

/// <summary>Fits a canvas that was drawn for a reference size to the screen: the smaller of the two ratios counts.</summary>
public sealed class CanvasScaler : Component
{
    [Authored]
    public Vec2 Reference { get; set; } = new(1334, 750);

    public float FactorFor(int width, int height) => MathF.Min(width / Reference.X, height / Reference.Y);
}
