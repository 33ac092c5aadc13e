/*
 * Shows the altar's state through material fills, pooled particle effects, bone animation, the
 * minimap icon and the battle UI. The rules in SkillAltar call in here as the state changes:
 * FindLook at the start, before the shares are set, then the Show methods on opening, capture and
 * cooling down, and RemoveLook at the end. Pictures that are missing are skipped, while the shares
 * still go to BettleField.
 */
namespace ZyQ;

public partial class SkillAltar
{
    public SkeletonAnimation boneAnim;
    public Material matEnemyProgress;
    public Material matAllyProgress;
    public ParticleSystem circleEffect;
    public ParticleSystem buildingEffect;

    /// <summary>Blue's share. The board's fields are named for the tower that it threatens.</summary>
    public void SetAllyProgress(float progress)
    {
        BettleField.StatSetValue((int)StatField.AltarRedSummonPoints, progress);
        matAllyProgress.Alive()?.SetFloat(Material.Fill, progress);
    }

    /// <summary>The share of the other side.</summary>
    public void SetEnemyProgress(float progress)
    {
        BettleField.StatSetValue((int)StatField.AltarBlueSummonPoints, progress);
        matEnemyProgress.Alive()?.SetFloat(Material.Fill, progress);
    }

    protected void PlayBuildingCircleEffect(string building, string circle)
    {
        // The old pair goes back to the pool before the fields are overwritten, or nothing would
        // be left to recycle it by. An empty name leaves its field null, so a call with two nulls
        // just clears both.
        ObjectPool.RecycleParticleSystem(buildingEffect);
        ObjectPool.RecycleParticleSystem(circleEffect);
        Vec2 place = LogicPos.ToVector2;
        buildingEffect = string.IsNullOrEmpty(building) ? null : ObjectPool.CreateParticleEffect(building, place);
        circleEffect = string.IsNullOrEmpty(circle) ? null : ObjectPool.CreateParticleEffect(circle, place);
    }

    private void FindLook()
    {
        matAllyProgress = ProgressMaterial("Moba_Center_Us");
        matEnemyProgress = ProgressMaterial("Moba_Center_Enemy");
        boneAnim = Object.GetInChildren<SkeletonAnimation>();
        boneAnim.Alive()?.Stop();
        miniMapIcon.Alive()?.Show(LogicPos.ToVector3);
    }

    /// <summary>
    /// Null when the child, its renderer or the material is missing; the setters then skip the
    /// fill.
    /// </summary>
    private Material ProgressMaterial(string child) => Child(child).Alive()?.Get<SpriteRenderer>().Alive()?.Material.Alive();

    private void RemoveLook()
    {
        PlayBuildingCircleEffect(null, null);
        miniMapIcon.Alive()?.DestroyTimeIcon();
    }

    private void ShowCountDown(int seconds) => miniMapIcon.Alive()?.ShowCD(seconds);

    private void HideCountDown() => miniMapIcon.Alive()?.HideCDText();

    private void ShowOpen()
    {
        HideCountDown();
        miniMapIcon.Alive()?.PlayOpenAnim();
        UIBattle.Ins.Alive()?.PlayAltarOpenUIAnim();
        PlayBuildingCircleEffect(contentionBuildingEffect, contentionCircleEffect);
        boneAnim.Alive()?.PlayQueued("Idle_M");
    }

    private void ShowColdDown()
    {
        miniMapIcon.Alive()?.ResetAll();
        PlayBuildingCircleEffect(null, null);
        // isBlueHold still tells the last captor here, as only a gain of points changes it and
        // none is made between capture and reopening.
        boneAnim.Alive()?.Play(isBlueHold ? "Trans_Us_M" : "Trans_Enemy_M");
    }

    private void ShowCapture(Camp winner)
    {
        // The UI and the icon ask whether the local player's camp has won, the bones and effects
        // which camp it was. When Red captures it for a Red player, isOurs is true and yet
        // Trans_M_Enemy plays. Without a GameManager isOurs is false.
        bool isOurs = GameManager.Ins.Alive()?.mainPlayerCamp == winner;
        UIBattle.Ins.Alive()?.PlayAltarOccupyUIAnim(isOurs);
        miniMapIcon.Alive()?.PlayOccupyAnim(isOurs);
        boneAnim.Alive()?.Play(isBlueHold ? "Trans_M_Us" : "Trans_M_Enemy");
        if (isBlueHold)
            PlayBuildingCircleEffect(blueHoldBuildingEffect, blueHoldCircleEffect);
        else
            PlayBuildingCircleEffect(redHoldBuildingEffect, redHoldCircleEffect);
    }

    /// <summary>
    /// Queued, so that it follows the clip that ShowCapture has just started.
    /// </summary>
    private void ShowStrike() => boneAnim.Alive()?.PlayQueued(isBlueHold ? "Atk_Us" : "Atk_Enemy");
}
