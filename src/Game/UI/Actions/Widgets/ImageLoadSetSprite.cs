using Engine.Actions;

namespace ZyQ;

/// <summary>Loads a picture by its name and shows it: at a path below the target, or on the target itself.</summary>
public class ImageLoadSetSprite : WidgetSetter<Image, Sprite>
{
    [Authored] public Param<string> childName = "";
    [Authored] public Param<string> imagePath = "";
    [Authored] public Param<string> imageName = "";
    [Authored] public bool resetOnExit;

    /// <summary>The pack that it came from stays loaded.</summary>
    [Authored] public bool noUnload;

    protected override bool Restores => resetOnExit;

    protected override Image Find(SceneObject target) => target.Alive()?.ChildOrSelf(childName.Value).Alive()?.Get<Image>();
    protected override Sprite Read(Image found) => found.Sprite;
    protected override void Write(Image found, Sprite value) => found.Sprite = value;

    protected override void Apply(Image found) =>
        found.Sprite = ResourceMgr.Instance.GetObj<Sprite>(imagePath.Value + imageName.Value, imageName.Value, noUnload);
}
