using ZyQBase;

namespace ZyQ;

/// <summary>The charge of the ultimate skill.</summary>
public partial class Player
{
    public int maxXP = 100;

    /// <summary>Gained per second of life, and per damaging hit.</summary>
    public int recoverXP, hitRecoverXP;

    protected Fix64 fAutoIncreaseXPTime;

    public int CurXP { get; set; }
    public float CurXPPercent => (float)CurXP / maxXP;

    public bool IsSuperUltraReady() => CurXPPercent == 1;

    public void ChangeXP(int deltaXP) { /*shape*/ }

    public override bool CanUseSkillImpl(string skillId) => default /*shape*/;

    public override void OnStartSkillCD(string skillId) { /*shape*/ }

    public override void OnUseSkillFinished(string skillId) { /*shape*/ }
}
