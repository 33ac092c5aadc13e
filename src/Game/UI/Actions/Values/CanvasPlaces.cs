using Engine.Actions;

namespace ZyQ;

/// <summary>Base of actions that work with an element's place on the screen.</summary>
public abstract class CanvasPlaceAction : MachineAction
{
    [Authored] public Target actingObject = new();

    /// <summary>Below the target; empty is the target itself.</summary>
    [Authored] public Param<string> childName = "";

    [Authored] public Param<Vec2> screenPoint = new();
    [Authored] public Param<float> screenX = new();
    [Authored] public Param<float> screenY = new();

    /// <summary>None where the world place of an element is its screen point.</summary>
    protected static Camera Eye => UIManager.Ins.Alive()?.canvas.Alive()?.EventCamera;

    public override void Enter()
    {
        var element = actingObject.Value.Alive();
        if (childName.Value.Length > 0)
            element = element.Alive()?.Child(childName.Value);
        if (element.Alive() is not null)
            Work(element.Transform);
        else
            LogError($"there is no element '{childName.Value}'");
        Finish();
    }

    protected abstract void Work(Transform element);
}

/// <summary>Puts an element where a point of the screen is.</summary>
public class SetUICanvasPos : CanvasPlaceAction
{
    protected override void Work(Transform element)
    {
        var point = screenPoint.Value;
        var place = new Vec3(screenX.IsNone ? point.X : screenX.Value, screenY.IsNone ? point.Y : screenY.Value);
        if (Eye.Alive() is { } eye)
            place = eye.ScreenToWorld(place);
        element.Position = new Vec3(place.X, place.Y, 0);
    }
}

/// <summary>Where an element is on the screen.</summary>
public class GetUICanvasPos : CanvasPlaceAction
{
    protected override void Work(Transform element)
    {
        var place = Eye.Alive() is { } eye ? eye.WorldToScreen(element.Position) : element.Position;
        screenPoint.Value = place.XY;
        screenX.Value = place.X;
        screenY.Value = place.Y;
    }
}

/// <summary>How large an element is: the rectangle as it is drawn up, the single values by the screen's share of that size.</summary>
public class GetUIRect : RepeatedAction
{
    [Authored] public Target actingObject = new();
    [Authored] public Param<Box2> rect = new();
    [Authored] public Param<float> x = new();
    [Authored] public Param<float> y = new();
    [Authored] public Param<float> width = new();
    [Authored] public Param<float> height = new();

    protected override void Do()
    {
        if (actingObject.Value.Alive()?.Rect.Alive() is not { } element)
            return;
        var box = element.Rect;
        var scale = UIManager.Ins.Alive()?.sizeScale ?? Vec2.One;
        rect.Value = box;
        x.Value = box.X * scale.X;
        width.Value = box.Width * scale.X;
        y.Value = box.Y * scale.Y;
        height.Value = box.Height * scale.Y;
    }
}

/// <summary>Draws of menus and looks come out anew; battles have a chance of their own.</summary>
public class RandomSeed : MachineAction
{
    public override void Enter()
    {
        EngineRandom.Seed(Common.GenerateLocalRandomSeed());
        Finish();
    }
}
