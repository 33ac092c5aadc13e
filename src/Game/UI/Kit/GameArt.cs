namespace ZyQ;

/// <summary>The pictures that tables name, for screens outside the battle.</summary>
public static class GameArt
{
    public static readonly Color Blue = new(0.24f, 0.545f, 0.937f);
    public static readonly Color Red = new(0.91f, 0.27f, 0.235f);
    public static readonly Color Green = new(0.3f, 0.72f, 0.36f);
    public static readonly Color Pink = new(0.93f, 0.42f, 0.68f);
    public static readonly Color Gold = new(1, 0.784f, 0.24f);

    public static Sprite Head(HeroInfo hero) => Find("UI/Heroes/" + hero?.BattleIcon);
    public static Sprite Role(HeroInfo hero) => Find("UI/Screens/" + hero?.ProfessionalIcon);
    public static Sprite Skill(SkillInfo skill) => Find("Icon/" + skill?.Icon);
    public static Sprite Mode(string name) => Find("UI/Screens/Mode_" + name);
    public static Sprite Honour(SingleHonorConfig honour) => Find("UI/Screens/" + honour?.HonorIcon);

    /// <summary>Where the pictures stand that tables name without a folder.</summary>
    private static readonly string[] folders = ["UI/Goods/", "UI/Pages/", "UI/Heroes/", "UI/Screens/", "Icon/"];

    /// <summary>Any picture that a table names; none for a name that nobody has drawn.</summary>
    public static Sprite Named(string name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        foreach (string folder in folders)
        {
            if (Find(folder + name) is { } found)
                return found;
        }
        return null;
    }

    public static Color Of(Camp camp) => camp switch
    {
        Camp.Blue => Blue,
        Camp.Red => Red,
        Camp.Green => Green,
        Camp.Pink => Pink,
        _ => Gold,
    };

    /// <summary>Who fights for Red against Blue sees his own side in blue, as on the battlefield.</summary>
    public static Color Seen(Camp camp) => GameManager.Ins is not { mainPlayerCamp: Camp.Red, gameMode: TwoCampGameMode } ? Of(camp) : camp switch
    {
        Camp.Blue => Red,
        Camp.Red => Blue,
        _ => Of(camp),
    };

    /// <summary>A picture that nobody has drawn leaves its place empty.</summary>
    public static void Show(Image place, Sprite picture)
    {
        place.Sprite = picture;
        place.Enabled = picture.Alive() is not null;
    }

    private static Sprite Find(string path) => Assets.Exists("sprite", path) ? Assets.Load<Sprite>(path) : null;
}
