using ZyQBase;

namespace ZyQ;

/// <summary>The bars of both main towers.</summary>
public partial class UIBattle
{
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
    public void ChangeTowerHP(float towerHP, bool isMeTower) { /*shape*/ }

    public void EaseTowerBars() { /*shape*/ }

    public void PlayTowerInvincibleAni(Camp camp) { /*shape*/ }

    public void ChangeTowerIconPos() { /*shape*/ }
}
