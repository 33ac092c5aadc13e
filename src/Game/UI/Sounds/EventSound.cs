namespace ZyQ;

/// <summary>Sounds when one of these things has happened, but not into a battle. What comes all at once is heard once.</summary>
public class EventSound : Component
{
    private const double Pause = 0.5;

    [Authored] public List<ZyQUIEvent> events = new();
    [Authored] public AudioClip clip;

    private double due;

    protected override void OnCreated()
    {
        foreach (var key in events)
            UIEventSystem.AddEventListen(key, Play);
    }

    protected override void OnDestroyed()
    {
        foreach (var key in events)
            UIEventSystem.RemoveEventListen(key, Play);
    }

    private void Play(object[] args)
    {
        if (Clock.RealTime < due || GameManager.Ins.Alive() is not { isBattleRunning: false })
            return;
        due = Clock.RealTime + Pause;
        UIManager.Ins.Alive()?.UIEventAudioSource.Alive()?.PlayOnce(clip);
    }
}
