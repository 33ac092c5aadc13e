using ZyQBase;

namespace ZyQ;

/// <summary>What only the abyss and the force rite show: ranks of the teams, the boss, countdowns.</summary>
public partial class UIBattle
{
    /// <summary>The places of the ranks, from the first on.</summary>
    [Authored] public SceneObject[] abysmDungeonLis;

    /// <summary>By team, which is the camp less 1.</summary>
    [Authored] public TeamRankIcon[] abysmDungeonTeamRankIconLis;

    /// <summary>By team.</summary>
    [Authored] public SceneObject[] abysmDungeonBossDeathUI, abysmDungeonPlayerCampUI;

    [Authored] public Image abysmDungeon_BossHpImage;
    [Authored] public Text abysmDungeon_BossHpText;
    [Authored] public Text abysm_CountdownText, abysm_TimeText;
    [Authored] public Text Our_CountdownText, Enemy_CountdownText;

    /// <summary>Shows whole minutes.</summary>
    public void SetAbysmGameTimeTips(int time) { /*shape*/ }

    public void SetBossHpUI(float bossHpFillAmount) { /*shape*/ }

    public void SetPlayerCameUIFlag() { /*shape*/ }

    public void OnChangeAbysmDungeonTeamRank(int teamId, int teamRank, int forceCount, bool isRankUp) { /*shape*/ }

    public void SetCurCampFlag(int teamId, bool isCamp) { /*shape*/ }

    public void SetBossDeathEffect(Camp attackCamp) { /*shape*/ }
}
