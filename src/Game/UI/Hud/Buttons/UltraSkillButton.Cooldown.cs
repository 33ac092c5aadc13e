using ZyQBase;

namespace ZyQ;

/// <summary>Cooldowns, stacked charges and the windows of follow-up skills.</summary>
public partial class UltraSkillButton
{
    /// <summary>A cooldown began; the ready effect is due when it ends.</summary>
    public bool isCDStarted;

    /// <summary>Waits for the skill's condition to come true.</summary>
    public bool triggerStarted;

    protected AutoTick linkedAt;

    /// <summary>Once for each logic step.</summary>
    public void Tick() { /*shape*/ }

    public void StartCD() => isCDStarted = true;

    public void OnUseSkillFinished() { /*shape*/ }

    public void UpdateUltraSkillButtonCD(float curCD) { /*shape*/ }

    public void EnableUltraSkillButton(bool enable) { /*shape*/ }

    public void BreakLinkedProcess() { /*shape*/ }
}
