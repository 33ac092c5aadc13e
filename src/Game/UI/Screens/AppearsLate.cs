namespace ZyQ;

/// <summary>Shows something only to those who have been here for a while.</summary>
public class AppearsLate : Component
{
    [Authored] public SceneObject what;

    /// <summary>Seconds, also while the game stands still.</summary>
    [Authored] public float after;

    private double due;

    protected override void OnActivated()
    {
        due = Clock.RealTime + after;
        what.SetActive(after <= 0);
    }

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= due)
            what.SetActive(true);
    }
}
