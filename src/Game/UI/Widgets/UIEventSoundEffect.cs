namespace ZyQ;

/// <summary>On a panel: sounds each time it is switched on.</summary>
public class UIEventSoundEffect : Component
{
    [Authored] public AudioClip audioClip;

    protected override void OnActivated() => UIManager.Ins.Alive()?.UIEventAudioSource.Alive()?.PlayOnce(audioClip);
}
