/*
 * Late in each frame this sets the panel's anchors to leave equal margins at both ends of one
 * screen axis, or none without a notch.
 */
namespace ZyQ;

/// <summary>Keeps a panel out of the notch of a phone's screen.</summary>
public class SetCanvasBounds : Component
{
    private const float Notch = 80;

    [Authored] public bool androidDeviceHasScreenNotch;

    protected UiRect panel;

    protected override void OnStart() => panel = Object.Rect;

    protected override void OnLateUpdate()
    {
        if (panel.Alive() is null)
            return;
        var size = new Vec2(Screen.Width, Screen.Height);
        var free = Vec2.Zero;
        // Portrait at height 1600 gives 80 / 1600 = 0.05, so Y runs from 0.05 to 0.95. Without a
        // game manager, X is narrowed.
        if (androidDeviceHasScreenNotch)
            free = GameManager.Ins.Alive() is { screenIsPortrait: true } ? new Vec2(0, Notch / size.Y) : new Vec2(Notch / size.X, 0);
        if (panel.AnchorMin.SameBits(free) && panel.AnchorMax.SameBits(Vec2.One - free))
            return;
        panel.AnchorMin = free;
        panel.AnchorMax = Vec2.One - free;
    }
}
