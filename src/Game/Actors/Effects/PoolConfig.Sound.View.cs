namespace ZyQ;

public partial class PoolConfig
{
    partial void PlaySound()
    {
        if (clip.Alive() is not null && (forcePlayClip || GameManager.Ins.IsInCamera(Transform.Position)))
            SkillManager.PlayAudioClip(clip, mixerGroup, volume * Hearing.At(Transform.Position.XY));
    }
}
