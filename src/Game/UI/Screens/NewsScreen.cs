using System.Globalization;

namespace ZyQ;

/// <summary>Leafs through what is new these days.</summary>
public class NewsScreen : Component
{
    private const string Folder = "Prefab/UI/Screens/News/";

    [Authored] public SceneObject place;
    [Authored] public Button next;
    [Authored] public Button previous;

    private readonly List<LoginShowConfig> rows = new();
    private SceneObject shown;
    private int index;

    /// <summary>Something comes up by itself, and hasn't yet in this season. That happens once a day at most. Asking counts as seen.</summary>
    public static bool TakeDaily()
    {
        string key = $"News:{GameManager.Ins.loginServerID}", season = $"{Login.userData.seasonId}:", seen = Prefs.GetText(key, "");
        string now = season + string.Join(',', DataManager.GameData.LoginShowConfig.FindAll(static row => row.FirstLoginInDay && IsNow(row)).ConvertAll(static row => row.ResName));
        if (now == season || now == seen || !GameManager.Ins.CheckFirstOpenInToday())
            return false;
        Prefs.SetText(key, now);
        return true;
    }

    protected override void OnStart()
    {
        next.Clicked.Add(() => Show(index + 1));
        previous.Clicked.Add(() => Show(index - 1));
    }

    protected override void OnActivated()
    {
        rows.Clear();
        rows.AddRange(DataManager.GameData.LoginShowConfig.FindAll(IsNow));
        next.SetActive(rows.Count > 1);
        previous.SetActive(rows.Count > 1);
        Show(0);
    }

    private void Show(int wanted)
    {
        shown.Alive()?.Destroy();
        if (rows.Count == 0)
            return;
        index = (wanted + rows.Count) % rows.Count;
        if (Assets.Load<Template>(Folder + rows[index].ResName) is { } picture)
            shown = Assets.Instantiate(picture, place);
    }

    private static bool IsNow(LoginShowConfig row) => IsBetween(LocalTime.Now, row.BeginShowTime, row.EndShowTime);

    private static bool IsBetween(DateTime now, string begin, string end) =>
        DateTime.TryParse(begin, CultureInfo.InvariantCulture, out var first) && DateTime.TryParse(end, CultureInfo.InvariantCulture, out var last)
        && first <= now && now <= last;
}
