namespace ZyQ;

/// <summary>How many cards there are of those that the next quality takes. At the best quality there is nothing to gather.</summary>
public class CardBar : Component
{
    private const int BestText = 1221;

    private static readonly Color Enough = new(0.55f, 0.87f, 0.42f);
    private static readonly Color TooFew = new(0.44f, 0.81f, 0.96f);

    [Authored] public Image fill;
    [Authored] public Text label;

    public void Show(int have, int need)
    {
        GoalLine.Fill(fill, have, need);
        fill.Color = have >= need ? Enough : TooFew;
        label.Value = need > 0 ? string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{have} / {need}") : Lang.Text(BestText);
    }
}
