using ZyQBase;

namespace ZyQ;

/// <summary>Takes floating texts from their pools and gives the faded ones back.</summary>
public static class HurtTextManager
{
    public static readonly List<HurtText> hurtTexts = new();

    /// <summary>IsAttackPlayer: the main player dealt the damage. ShowBloodType 1 drifts to the right, 2 to the left.</summary>
    public static void CreateHurtText(int deltaHP, AttackType attackType, Vec3 pos, bool IsAttackPlayer, int ShowBloodType) { /*shape*/ }

    /// <summary>A heal.</summary>
    public static void CreateBloodFlowText(int deltaHP, Vec3 pos) { /*shape*/ }

    public static void CreateBuffTips(int tipsID, Vec3 pos, string name) { /*shape*/ }

    public static void Init() => hurtTexts.Clear();

    /// <summary>Once for each logic step.</summary>
    public static void Tick() { /*shape*/ }
}
