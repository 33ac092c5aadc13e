namespace ZyQ;

/// <summary>Counts down to the return of a jungle monster.</summary>
public class MinimapCDIcon : Component
{
    [Authored] public Image cdIcon;

    /// <summary>The share of the time that has passed.</summary>
    public void UpdateCD(float t) => cdIcon.Fill = 1 - t;
}
