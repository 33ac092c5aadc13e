/*
 * Fills in the bubble's name and picture, hangs it under a parent and counts frame time until its
 * duration is over. Another Show on a living bubble starts the count again.
 */
namespace ZyQ;

/// <summary>A bubble with a player's head and name that removes itself.</summary>
public class BattleSignalUI : Component
{
    protected float _duration;
    protected float curTime;

    public void Show(string name, Sprite icon, float duration, Transform parent)
    {
        _duration = duration;
        curTime = 0;
        Child("Player_Icon/Text").Get<Text>().Value = name;
        Child("Player_Icon/CharThumb_Mask/DC_CharThumb").Get<Image>().Sprite = icon;
        Object.SetParent(parent.Object, keepWorld: false);
        Transform.LocalPosition = Vec3.Zero;
        Transform.LocalScale = Vec3.One;
        Transform.LocalRotation = Rot.Identity;
        Object.SetActive(true);
    }

    protected override void OnLateUpdate()
    {
        // This is tested before the frame's time is added, so the bubble goes in the update after
        // the sum reaches the duration.
        if (_duration <= curTime)
            Object.Destroy();
        curTime += Clock.FrameTime;
    }
}
