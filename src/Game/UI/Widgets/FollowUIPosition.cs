namespace ZyQ;

/// <summary>Keeps an object of the scene behind an element of the interface: its parent, unless another is named.</summary>
public class FollowUIPosition : Component
{
    [Authored, Scripted] public UiRect followUI;

    protected Camera mainCamera;

    protected override void OnStart() => mainCamera = Camera.Main;

    protected override void OnLateUpdate()
    {
        var followed = followUI.Alive() ?? Object.Parent.Alive()?.Transform;
        if (followed.Alive() is null || mainCamera.Alive() is null)
            return;
        var place = mainCamera.ScreenToWorld(followed.Position);
        Transform.Position = new Vec3(place.X, place.Y, 0);
    }
}
