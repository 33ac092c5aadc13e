namespace ZyQ;

/// <summary>Beside a button or a switch: what a tap on it sounds like.</summary>
public class PressSound : Component, IPointerClick
{
    [Authored] public AudioClip clip;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (Get<Selectable>().Alive() is { IsUsable: true })
            UIManager.Ins.Alive()?.UIAudioSource.Alive()?.PlayOnce(clip);
    }
}
