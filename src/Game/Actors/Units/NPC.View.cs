namespace ZyQ;

public partial class NPC
{
    [Authored] public string origSkinMaterialName;
    [Authored] public string allySkinResId, enemySkinResId;

    protected Image durationHPIcon, durationIconBg;

    private bool IsMainPlayers => masterPlayer.Alive()?.IsMe() ?? false;

    private void ShowBar()
    {
        LoadHPBar(IsMainPlayers ? "HP_Bar_Mst_Self" : "HP_Bar_Mst", "HP_Bar_Enemy_Mst");
        SetRoleName(roleName, "Text", "", "", false);
        durationHPIcon = tmHPBar.Alive()?.Child("Time_Bar").Alive()?.Get<Image>();
        durationIconBg = tmHPBar.Alive()?.Child("Time_Bar_BG").Alive()?.Get<Image>();
        durationHPIcon.Alive()?.SetActive(true);
        durationIconBg.Alive()?.SetActive(true);
    }

    private void ShowLooks()
    {
        bool isOurs = GameManager.Ins.IsMainPlayerCamp(camp);
        if (isOurs || !GameManager.Ins.IsDungeonBattleGameMode)
            InitMiniMapIcon(true);
        RestoreOriginalAnimMaterials();
        ChangeMaterialTexture(origSkinMaterialName, "Mst_Avatar/", isOurs ? allySkinResId : enemySkinResId, "");
    }

    private void ShowLifeTime()
    {
        if (durationHPIcon.Alive() is { } bar && duration > 0)
            bar.Fill = (float)(((Fix64)duration - tickTime) / (Fix64)duration);
    }
}
