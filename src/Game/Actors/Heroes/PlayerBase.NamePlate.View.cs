namespace ZyQ;

/// <summary>The name and the honour title under the bar of hit points.</summary>
public partial class PlayerBase
{
    private const string TitleBorder = "DC_HonorTitle_Border";

    public string roleName = "";

    /// <summary>The name is drawn with the special material.</summary>
    public bool haveForcePass;
    public int achievementId;
    public AchievementLevel achievementLevel;

    private Text nameText;

    protected override void FadeName(bool isShown, float share)
    {
        if (nameText.Alive() is not { } name)
            return;
        float alpha = name.Color.A, goal = isShown ? 1 : 0;
        if (alpha != goal)
            name.Color = name.Color.WithAlpha(MathF.Abs(alpha - goal) < 0.02f ? goal : Scalar.Lerp(alpha, goal, share));
    }

    public string Achievementname
    {
        get
        {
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

    public void SetRoleName(string v, string roleTextName, string achievementTextName, string achievementname, bool haveForcePass)
    {
        if (tmHPBar.Alive() is not { } bar)
            return;
        if (bar.Child(roleTextName).Alive()?.Get<Text>().Alive() is { } name)
        {
            nameText = name;
            name.Value = v;
            name.Color = Color.White;
            name.Material = haveForcePass
                ? ResourceMgr.Instance.GetObj<Material>("UI/Zyq_PlayerName_Material", "Zyq_PlayerName_Material", false)
                : null;
        }
        var light = bar.Child(TitleBorder + "/DC_HonorName_Text/Light");
        light.Alive()?.SetActive(false);
        var border = bar.Child(TitleBorder).Alive()?.Get<Image>();
        if (border.Alive() is not null)
            border.Enabled = false;
        if (bar.Child(achievementTextName).Alive() is not { } title)
            return;
        bool shown = achievementLevel is AchievementLevel.AL_MID or AchievementLevel.AL_HARD;
        title.SetActive(shown);
        if (!shown)
            return;
        string frame = GameManager.Ins.Alive()?.GetAchievementFrame(achievementLevel, achievementId);
        if (!string.IsNullOrEmpty(frame) && border.Alive() is not null)
        {
            border.Sprite = ResourceMgr.Instance.GetObj<Sprite>("UI/UI_Gen/UI_Honor_Tile_Border/" + frame, frame, false);
            border.Enabled = true;
        }
        if (achievementLevel == AchievementLevel.AL_HARD)
            light.Alive()?.SetActive(true);
        if (title.Get<Text>().Alive() is { } text)
            text.Value = achievementname;
    }
}
