namespace ZyQ;

/// <summary>What a hero is good at, as a shape. A tap on the small one shows it in place of his numbers, and takes it away again.</summary>
public class HeroShape : Component
{
    [Authored] public Button small;
    [Authored] public SceneObject sheet;

    /// <summary>Six axes each.</summary>
    [Authored] public TFTRadarChart[] charts = [];

    public void Show(HeroInfo hero)
    {
        foreach (var chart in charts)
        {
            chart.values = [hero.RadarDmg, hero.RadarInitiative, hero.RadarMobility, hero.RadarViability, hero.RadarAssist, hero.RadarControl];
            chart.MarkChanged();
        }
    }

    protected override void OnStart() => small.Clicked.Add(() => sheet.SetActive(!sheet.Active));
}
