namespace ZyQ;

/// <summary>A guild's sign. Whoever may change it takes the next one with a tap.</summary>
public class GuildSign : Component
{
    private const int SignType = 4;
    private const string NoSign = "Guild";

    [Authored] public Image picture;
    [Authored] public Button button;

    /// <summary>Says that there are others.</summary>
    [Authored] public SceneObject hint;

    private bool canChange;

    /// <summary>As <c>AccountImageConfig</c> numbers it; 0 is none.</summary>
    public int Sign { get; private set; }

    private static List<AccountImageConfig> All => DataManager.GameData.AccountImageConfig.FindAll(static image => image.Type == SignType);

    public void Show(int sign, bool canChange)
    {
        Sign = sign;
        this.canChange = canChange;
        hint.SetActive(canChange);
        Draw(picture, sign);
    }

    public static void Draw(Image picture, int sign)
    {
        string name = GuildRows.Image(sign);
        GameArt.Show(picture, GameArt.Named(name.Length > 0 ? name : NoSign));
    }

    protected override void OnStart() => button.Clicked.Add(() =>
    {
        if (!canChange)
            return;
        var all = All;
        Show(all[(all.FindIndex(image => image.PlayerIconId == Sign) + 1) % all.Count].PlayerIconId, true);
    });
}

/// <summary>How many stars one needs to apply. A tap on less or more tells the server at once.</summary>
public class GuildLimit : Component
{
    private static readonly int[] steps = [0, 5, 10, 20, 30, 50, 80, 120, 200, 300];

    [Authored] public Text stars;
    [Authored] public Button less;
    [Authored] public Button more;

    private int limit;

    public void Show(int needed)
    {
        limit = needed;
        stars.Value = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"★ {needed}");
    }

    protected override void OnStart()
    {
        less.Clicked.Add(() => Set(Array.FindLast(steps, step => step < limit)));
        more.Clicked.Add(() => Set(Array.Find(steps, step => step > limit) is > 0 and var step ? step : limit));
    }

    private void Set(int needed)
    {
        if (needed == limit)
            return;
        Show(needed);
        Login.guildData.joinGuildNeedHonor = needed;
        UIEventSystem.DispachEvent(ZyQUIEvent.SetGuildAddLimitReq, needed, 0);
    }
}
