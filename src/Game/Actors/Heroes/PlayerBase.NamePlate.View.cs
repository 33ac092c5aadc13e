/*
 * Writes a unit's name and honour title into the widgets under its hit-point bar and fades them as
 * one. SetRoleName rebuilds the plate from nothing on each call. AddToPlate puts in each shown
 * part and its height together, so the list and the sum stay in step. FadePlate then moves one
 * shared alpha across that list, while PlateHeight reports the sum.
 */
namespace ZyQ;

/// <summary>The name and the honour title above the bar of hit points.</summary>
public partial class PlayerBase
{
    private const string TitleBorder = "DC_HonorTitle_Border";
    private const float NameHeight = 28, TitleHeight = 18;

    public string roleName = "";

    /// <summary>The name is drawn with the special material.</summary>
    public bool haveForcePass;
    public int achievementId;
    public AchievementLevel achievementLevel;

    /// <summary>What is shown of both. It fades together.</summary>
    private readonly List<Graphic> plate = new();
    private float plateHeight, plateAlpha;

    protected internal override float PlateHeight => plateHeight;

    protected override void FadePlate(bool isShown, float share)
    {
        float goal = isShown ? 1 : 0;
        if (plateAlpha == goal)
            return;
        // A lerp only nears its goal, so the last 0.02 is jumped; otherwise the early return above
        // might not be reached. From 0 to 1 with a share of 0.5, the sixth step gives 0.984 and
        // the seventh exactly 1.
        plateAlpha = MathF.Abs(plateAlpha - goal) < 0.02f ? goal : Scalar.Lerp(plateAlpha, goal, share);
        foreach (var part in plate)
        {
            if (part.Alive() is { } shown)
                shown.Color = shown.Color.WithAlpha(plateAlpha);
        }
    }

    public string Achievementname
    {
        get
        {
            // Id 0 means no achievement; like an id without a data row, it gives an empty title.
            if (achievementId == 0 || DataManager.GameData?.GetAchievementInfoById(achievementId) is not { } row)
                return "";
            return achievementLevel switch
            {
                AchievementLevel.AL_EASY => Lang.Text(row.EasyNameId),
                AchievementLevel.AL_MID => Lang.Text(row.MidNameId),
                AchievementLevel.AL_HARD => Lang.Text(row.HardNameId),
                _ => "",
            };
        }
    }

    /// <param name="wearer">Whose title it is; none for the own one.</param>
    public void SetRoleName(string v, string roleTextName, string achievementTextName, string achievementname, bool haveForcePass, PlayerBase wearer = null)
    {
        // Only the title's level and id come from the wearer. The widgets are those of this unit's
        // own bar.
        wearer = wearer.Alive() ?? this;
        if (tmHPBar.Alive() is not { } bar)
            return;
        plate.Clear();
        (plateHeight, plateAlpha) = (0, 1);
        if (bar.Child(roleTextName).Alive()?.Get<Text>().Alive() is { } name)
        {
            name.Value = v;
            name.Color = Color.White;
            name.Material = haveForcePass
                ? ResourceMgr.Instance.GetObj<Material>("UI/Zyq_PlayerName_Material", "Zyq_PlayerName_Material", false)
                : null;
            if (name.Object.SelfActive && !string.IsNullOrEmpty(v))
                AddToPlate(name, NameHeight);
        }
        // Light and border go off first, so nothing stays from an earlier call with a higher
        // title. The light sits below the border in the tree, so the border only stops drawing;
        // deactivating its object would hide the light too.
        var light = bar.Child(TitleBorder + "/DC_HonorName_Text/Light").Alive()?.Get<Image>();
        light.Alive()?.SetActive(false);
        var border = bar.Child(TitleBorder).Alive()?.Get<Image>();
        if (border.Alive() is not null)
            border.Enabled = false;
        if (bar.Child(achievementTextName).Alive()?.Get<Text>().Alive() is not { } title)
            return;
        // An easy achievement has a name but shows no title here.
        bool shown = wearer.achievementLevel is AchievementLevel.AL_MID or AchievementLevel.AL_HARD;
        title.SetActive(shown);
        if (!shown)
            return;
        title.Value = achievementname;
        AddToPlate(title, TitleHeight);
        string frame = GameManager.Ins.Alive()?.GetAchievementFrame(wearer.achievementLevel, wearer.achievementId);
        if (!string.IsNullOrEmpty(frame) && border.Alive() is not null)
        {
            border.Sprite = ResourceMgr.Instance.GetObj<Sprite>("UI/UI_Gen/UI_Honor_Tile_Border/" + frame, frame, false);
            border.Enabled = true;
            // Border and light add no height: name and title together make 28 + 18 = 46, with or
            // without them.
            AddToPlate(border);
        }
        if (wearer.achievementLevel != AchievementLevel.AL_HARD || light.Alive() is null)
            return;
        light.SetActive(true);
        AddToPlate(light);
    }

    private void AddToPlate(Graphic part, float height = 0)
    {
        part.Color = part.Color.WithAlpha(1);
        plate.Add(part);
        plateHeight += height;
    }
}
