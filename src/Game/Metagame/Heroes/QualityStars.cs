namespace ZyQ;

/// <summary>As many lit stars as a hero or a weapon has qualities.</summary>
public class QualityStars : Component
{
    private static readonly Color Dull = new(0.11f, 0.09f, 0.19f, 0.55f);

    /// <summary>From the first quality to the last.</summary>
    [Authored] public Image[] stars = [];

    public void Show(int quality)
    {
        for (int i = 0; i < stars.Length; i++)
            stars[i].Color = i < quality ? GameArt.Gold : Dull;
    }
}
