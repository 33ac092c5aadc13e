namespace ZyQ;

/// <summary>
/// The way that the player has gone from page to page. It begins on a ground that is no page, like home; Back goes it in
/// the other direction.
/// </summary>
public class PageWay : Component
{
    private readonly List<UIConfig> pages = new();

    /// <summary>The one beside the shelf that holds the screens.</summary>
    public static PageWay Of(ScreenShelf shelf) => shelf.Get<PageWay>().Alive() ?? shelf.Object.Add<PageWay>();

    public UIConfig Current => pages.Count > 0 ? pages[^1] : null;

    /// <summary>The screen below the first page; empty where something else than a screen lies there.</summary>
    public string Ground { get; private set; } = "";

    /// <summary>The event that leads from the first page back to where the way began.</summary>
    public MachineEvent ToGround { get; private set; }

    /// <summary>Starts anew.</summary>
    public void Begin(string screen, MachineEvent back)
    {
        pages.Clear();
        Ground = screen;
        ToGround = back;
    }

    /// <summary>To a page that is on the way already it goes back, so that nobody walks in circles.</summary>
    public void Go(UIConfig page)
    {
        int at = pages.IndexOf(page);
        if (at >= 0)
            pages.RemoveRange(at + 1, pages.Count - at - 1);
        else
            pages.Add(page);
    }

    public void GoBack()
    {
        if (pages.Count > 0)
            pages.RemoveAt(pages.Count - 1);
    }

    /// <summary>Shows the current page, and below a box the page that it was opened from.</summary>
    public void Show(ScreenShelf shelf, List<SceneObject> shown)
    {
        int first = pages.Count - 1;
        while (first >= 0 && IsBox(shelf.Open(pages[first].PrefabResId)))
            first--;
        if (first < 0 && Ground.Length > 0)
            shown.Add(shelf.Open(Ground));
        for (int i = Math.Max(first, 0); i < pages.Count; i++)
            shown.Add(shelf.Open(pages[i].PrefabResId));
    }

    private static bool IsBox(SceneObject screen) => screen.Get<Box>().Alive() is not null;
}
