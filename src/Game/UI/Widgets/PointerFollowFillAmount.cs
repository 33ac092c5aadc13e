/*
 * Each frame this puts the pointer, made a child of the picture on start, on the picture's fill
 * edge, measured from its pivot.
 */
namespace ZyQ;

/// <summary>Keeps an object on the moving edge of a filled picture.</summary>
public class PointerFollowFillAmount : Component
{
    [Authored] public SceneObject pointer;

    /// <summary>Not shown while the picture is empty or full.</summary>
    [Authored] public bool isHidePointer;

    protected Image image;
    protected float pos_X;
    protected float pos_Y;

    protected override void OnStart()
    {
        image = Get<Image>();
        pointer.Alive()?.SetParent(Object);
    }

    protected override void OnUpdate()
    {
        if (image.Alive() is null || pointer.Alive() is null)
            return;
        bool shows = !isHidePointer || image.Fill is > 0 and < 1;
        pointer.SetActive(shows);
        // A hidden pointer keeps its last place until it shows again.
        if (!shows)
            return;
        var pivot = image.Rect.Pivot;
        var size = image.Rect.Rect.Size;
        // With a centred pivot, width 200 and fill 0.75, origin 0 gives x = 50 and another origin
        // -50. Fill methods other than the two below leave the last position, at first 0, 0.
        float side = image.FillOrigin == 0 ? 1 : -1;
        if (image.FillMethod == FillMethod.Vertical)
            (pos_X, pos_Y) = (size.X * (0.5f - pivot.X), size.Y * (image.Fill - pivot.Y) * side);
        else if (image.FillMethod == FillMethod.Horizontal)
            (pos_X, pos_Y) = (size.X * (image.Fill - pivot.X) * side, size.Y * (0.5f - pivot.Y));
        pointer.Transform.LocalPosition = new Vec3(pos_X, pos_Y, 0);
    }
}
