namespace ZyQ;

/// <summary>On a screen or panel: sounds whenever it comes up.</summary>
public class AppearSound : Component
{
    [Authored] public AudioClip clip;
    [Authored] public float volume = 1;

    protected override void OnActivated() => UIManager.Ins.Alive()?.UIEventAudioSource.Alive()?.PlayOnce(clip, volume);
}
