namespace ZyQ;

/// <summary>Fills the list beside it with records that it picks itself, and looks again while it is seen: some notices announce nothing.</summary>
public abstract class GivenRows : Component
{
    private const float Interval = 0.5f;

    private double due;

    protected abstract IEnumerable<object> Records { get; }

    protected void Renew()
    {
        due = Clock.RealTime + Interval;
        Get<Rows>().Show(Records);
    }

    protected override void OnActivated() => Renew();

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= due)
            Renew();
    }
}
