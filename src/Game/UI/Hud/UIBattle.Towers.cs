using System.Globalization;

namespace ZyQ;

/// <summary>The bars of both main towers.</summary>
public partial class UIBattle
{
    private const float LeastTowerFill = 0.01f;
    private const float TrailDepth = 0.03f;
    private const float TrailSpeed = 0.5f;

    [Authored] public Image meTowerHPFillAmount, enemyTowerHPFillAmount;

    /// <summary>They drain slowly behind the fills.</summary>
    [Authored] public Image meTowerHPUnderAttack, enemyTowerHPUnderAttack;

    [Authored] public Animator meTowerUnderAttack_Ani, enemyUnderAttack_Ani;

    /// <summary>Played in place of the shield pictures when a side has lost its defence towers.</summary>
    [Authored] public Animator meTowerAllDisappear_Ani, enemyTowerAllDisappear_Ani;

    [Authored] public SceneObject meTowerAllDisappearObj, enemyTowerAllDisappearObj;
    [Authored] public Text meTowerHP, enemyTowerHP;
    [Authored] public Image blueTowerIcon, redTowerIcon;
    [Authored] public Sprite blueTowerSpr, redTowerSpr;

    /// <summary>From 0 to 1.</summary>
    public void ChangeTowerHP(float towerHP, bool isMeTower)
    {
        var fill = isMeTower ? meTowerHPFillAmount : enemyTowerHPFillAmount;
        // A fallen tower keeps a sliver, and comes here with every step.
        towerHP = Math.Max(towerHP, LeastTowerFill);
        if (towerHP == fill.Fill)
            return;
        var flash = isMeTower ? meTowerUnderAttack_Ani : enemyUnderAttack_Ani;
        flash.Enabled = true;
        flash.Restart();
        (isMeTower ? meTowerHP : enemyTowerHP).Value = ((int)(towerHP * 100)).ToString(CultureInfo.InvariantCulture) + "%";
        fill.Fill = towerHP;
    }

    public void EaseTowerBars()
    {
        Ease(meTowerHPUnderAttack, meTowerHPFillAmount);
        Ease(enemyTowerHPUnderAttack, enemyTowerHPFillAmount);
    }

    public void PlayTowerInvincibleAni(Camp camp)
    {
        bool isOwn = GameManager.Ins.IsMainPlayerCamp(camp);
        var animation = isOwn ? meTowerAllDisappear_Ani : enemyTowerAllDisappear_Ani;
        Common.ShowUI((isOwn ? meTowerAllDisappearObj : enemyTowerAllDisappearObj).Rect, false);
        Common.ShowUI(animation.Object.Rect, true);
        animation.Enabled = true;
        animation.Restart();
    }

    /// <summary>Blue is the own side, which stands on the left. Seen mirrored, the two change their places with their pictures.</summary>
    public void ChangeTowerIconPos()
    {
        bool isMirror = GameLogicProcess.isMirror;
        blueTowerIcon.Sprite = isMirror ? redTowerSpr : blueTowerSpr;
        redTowerIcon.Sprite = isMirror ? blueTowerSpr : redTowerSpr;
        PutAside(blueTowerIcon.Rect, isMirror ? 1 : -1);
        PutAside(redTowerIcon.Rect, isMirror ? -1 : 1);
    }

    private static void PutAside(UiRect icon, int side) => icon.Anchored = new Vec2(MathF.Abs(icon.Anchored.X) * side, icon.Anchored.Y);

    private static void Ease(Image trail, Image fill)
    {
        if (trail.Alive() is not null && trail.Fill > fill.Fill)
            trail.Fill = Scalar.Lerp(trail.Fill, fill.Fill - TrailDepth, Scalar.Clamp01(Clock.PhysicsStep * TrailSpeed));
    }

    private void ResetTowerBars()
    {
        Common.ShowUI(meTowerAllDisappearObj.Rect, false);
        Common.ShowUI(enemyTowerAllDisappearObj.Rect, false);
        Common.ShowUI(meTowerAllDisappear_Ani.Object.Rect, false);
        Common.ShowUI(enemyTowerAllDisappear_Ani.Object.Rect, false);
        meTowerHPUnderAttack.Fill = enemyTowerHPUnderAttack.Fill = 1;
    }
}
