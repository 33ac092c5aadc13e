namespace ZyQ;

/// <summary>Whoever comes here wants to write into the field beside it: it hears the keys from the first one on.</summary>
public class WrittenAtOnce : Component
{
    protected override void OnActivated() => Get<TextField>().Focus();
}
