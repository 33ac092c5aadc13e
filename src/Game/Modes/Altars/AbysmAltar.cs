using ZyQBase;

namespace ZyQ;

/// <summary>The boss of the abyss: attacks whoever comes near, by lot from lists that change with its health, and never comes back.</summary>
public class AbysmAltar : AltarBase
{
    [Authored] public string desAnim;
    [Authored] public List<string> commonFireballID = new();
    [Authored] public List<float> commonAttackProbability = new();

    /// <summary>Share of health from which list 1 is used.</summary>
    [Authored] public float hpPercent1 = 0.8f;

    /// <summary>List 3 is used below this share.</summary>
    [Authored] public float hpPercent3 = 0.8f;

    /// <summary>List 3 is used from this share.</summary>
    [Authored] public float hpPercent31 = 0.3f;

    /// <summary>List 5 is used below this share.</summary>
    [Authored] public float hpPercent5 = 0.3f;

    /// <summary>Below this share the skills of list 2 burst out once.</summary>
    [Authored] public float firstHp2 = 0.8f;

    /// <summary>At or below this share the skills of list 4 burst out once.</summary>
    [Authored] public float secondHp4 = 0.5f;

    [Authored] public List<string> commonSkillID1 = new();
    [Authored] public List<string> commonHoldAnim1 = new();
    [Authored] public List<float> commonSkillProbability1 = new();
    [Authored] public List<string> commonSkillID2 = new();
    [Authored] public List<string> commonHoldAnim2 = new();
    [Authored] public List<float> commonSkillProbability2 = new();
    [Authored] public List<string> commonSkillID3 = new();
    [Authored] public List<string> commonHoldAnim3 = new();
    [Authored] public List<float> commonSkillProbability3 = new();
    [Authored] public List<string> commonSkillID4 = new();
    [Authored] public List<string> commonHoldAnim4 = new();
    [Authored] public List<float> commonSkillProbability4 = new();
    [Authored] public List<string> commonSkillID5 = new();
    [Authored] public List<string> commonHoldAnim5 = new();
    [Authored] public List<float> commonSkillProbability5 = new();

    /// <summary>Fired whenever the boss has lost a certain amount of health.</summary>
    [Authored] public string bossLossHpSkillID;

    public bool isFirstHp = true;
    public bool isSecondHp = true;

    /// <summary>Health when the loss skill last fired; 0 for never.</summary>
    public int bossLossHpCount;

    /// <summary>Starts both attack cycles anew.</summary>
    public void NoCommomAtack() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }
    public override void Tick() { /*shape*/ }
    public override void DeathImpl() { /*shape*/ }

    protected override void Behit_EventCallback(object[] args) { /*shape*/ }
}
