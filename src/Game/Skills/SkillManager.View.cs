using ZyQ;

namespace ZyQBase;

public static partial class SkillManager
{
    public static AudioSource soundEffectAudioSource;
    public static readonly HashSet<AudioClip> audioClips = new();
    public static readonly List<AudioClipData> audioClipDatas = new();

    public static void UpdateRender()
    {
        for (int i = 0; i < skills.Count; i++)
            skills[i].UpdateRender();
    }

    /// <summary>For a battle that stands still behind its end: shots would hang in the air.</summary>
    public static void HideShots()
    {
        foreach (var skill in skills)
        {
            if (skill is SkillLaser or SkillBullet { IsFlying: true })
                skill.Hide(true);
        }
    }

    /// <summary>Queues a sound. A clip plays once a drawn frame, however often it was queued.</summary>
    public static void PlayAudioClip(AudioClip clip, MixerGroup mixerGroup, float volume)
    {
        if (clip.Alive() is not null && audioClips.Add(clip))
            audioClipDatas.Add(new AudioClipData(clip, mixerGroup, volume));
    }

    /// <summary>Sounds of frames that are being caught up are dropped.</summary>
    public static void ExecutePlayAllAudioClip()
    {
        if (!GameLogicProcess.IsFillUpFrame && soundEffectAudioSource.Alive() is { } source)
        {
            foreach (var sound in audioClipDatas)
            {
                source.Output = sound.mixerGroup;
                source.PlayOnce(sound.clip, sound.volume);
            }
        }
        ForgetSounds();
    }

    private static void ForgetSounds()
    {
        audioClips.Clear();
        audioClipDatas.Clear();
    }

    public readonly record struct AudioClipData(AudioClip clip, MixerGroup mixerGroup, float volume);
}
