namespace ZyQBase;

public static partial class SkillManager
{
    public static AudioSource soundEffectAudioSource;
    public static readonly HashSet<AudioClip> audioClips = new();
    public static readonly List<AudioClipData> audioClipDatas = new();

    public static void UpdateRender() { /*shape*/ }

    /// <summary>Queues a sound. A clip plays once a drawn frame, however often it was queued.</summary>
    public static void PlayAudioClip(AudioClip clip, MixerGroup mixerGroup, float volume) { /*shape*/ }

    public static void ExecutePlayAllAudioClip() { /*shape*/ }

    public readonly record struct AudioClipData(AudioClip clip, MixerGroup mixerGroup, float volume);
}
