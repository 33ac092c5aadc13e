/*
 * Draws a summoned unit: its health bar with the life-time strip, its minimap icon and camp skin,
 * and a sideways shift beside its master. ShowBar and ShowLooks run at each spawn, ShowLifeTime
 * after the orders in each step that does not end its life.
 */
namespace ZyQ;

public partial class NPC
{
    private const float BesideEachOther = 15, BesideMaster = 30, MasterWidth = 40;

    [Authored] public string origSkinMaterialName;
    [Authored] public string allySkinResId, enemySkinResId;

    protected Image durationHPIcon, durationIconBg;

    private bool IsMainPlayers => masterPlayer.Alive()?.IsMe() ?? false;

    /// <summary>What one call summons shares its master's place, and would hide him and each other.</summary>
    protected override Vec2 DrawnAside
    {
        get
        {
            if (!isFollowMaster || master.Alive() is not { } leader)
                return Vec2.Zero;
            // On the master's spot the shift is 30, at 20 away 22.5, at 40 away 15; an even
            // serverID goes to one side, an odd one to the other.
            float apart = (leader.LogicPos - LogicPos).ToVector2.Length;
            float aside = Scalar.Lerp(BesideMaster, BesideEachOther, apart / MasterWidth);
            return new Vec2(serverID % 2 == 0 ? aside : -aside, 0);
        }
    }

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
        // The bar shows what is left: 5 of 20 seconds gone fill 0.75. A duration of 0 is kept out
        // of the division.
        if (durationHPIcon.Alive() is { } bar && duration > 0)
            bar.Fill = (float)(((Fix64)duration - tickTime) / (Fix64)duration);
    }
}
