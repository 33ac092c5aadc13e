/*
 * Actions that pass settings to and from cameras, canvases and sorting groups. They look the
 * component up on the target in each call and quietly do nothing without it. The RepeatedAction
 * ones can run each frame; the sorting order is set once on entry.
 */
namespace Engine.Actions;

/// <summary>Half the height of what the target's camera sees.</summary>
public sealed class SetCameraOrthographicSize : RepeatedAction
{
    public Target actingObject = new();
    public Param<float> orthoGraphicSize = 1f;

    protected override void Do()
    {
        if (actingObject.Value.Alive()?.Get<Camera>() is { } camera)
            camera.Size = orthoGraphicSize.Value;
    }
}

public sealed class GetCameraOrthographicSize : RepeatedAction
{
    public Target actingObject = new();
    public Param<float> orthoGraphicSize = new();

    protected override void Do()
    {
        // Without a camera the variable keeps the value it had.
        if (actingObject.Value.Alive()?.Get<Camera>() is { } camera)
            orthoGraphicSize.Value = camera.Size;
    }
}

/// <summary>Draws the target's canvas over everything, or where a camera sees it.</summary>
public sealed class SetCanvasRenderMode : RepeatedAction
{
    public Target actingObject = new();
    public Param<CanvasMode> renderMode = CanvasMode.Overlay;
    public Param<SceneObject?> cameraObj = new();

    protected override void Do()
    {
        if (actingObject.Value.Alive()?.Get<Canvas>() is not { } canvas)
            return;
        canvas.Mode = renderMode.Value;
        // Chosen by the mode just set: Overlay drops the camera even if cameraObj is filled, and
        // in other modes a missing cameraObj leaves null.
        canvas.Camera = canvas.Mode == CanvasMode.Overlay ? null : cameraObj.Value.Alive()?.Get<Camera>();
    }
}

public sealed class SetSortingGroupOrder : MachineAction
{
    public Target actingObject = new();
    public Param<int> order = 0;

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<SortingGroup>() is { } group)
            group.Order = order.Value;
        Finish();
    }
}
