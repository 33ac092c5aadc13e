namespace ZyQ;

/// <summary>Removes its object when the animation on it has ended.</summary>
public class VanishingBubble : Component
{
    protected override void OnUpdate()
    {
        if (!CommonHelper.IsAnimatorPlaying(Get<Animator>()))
            Object.Destroy();
    }
}
