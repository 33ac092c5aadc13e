namespace ZyQ;

/// <summary>On a button itself: sounds as soon as a finger is on it.</summary>
public class ClickSoundEffect : Component, IPointerDown
{
    [Authored] public AudioClip audioClip;

    public virtual void OnPointerDown(PointerEvent e) => UIManager.Ins.Alive()?.UIAudioSource.Alive()?.PlayOnce(audioClip);
}
