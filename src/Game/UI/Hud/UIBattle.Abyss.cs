using System.Globalization;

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
    public void SetAbysmGameTimeTips(int time)
    {
        var tip = abysm_TimeText.Object.Parent;
        tip.SetActive(false);
        abysm_TimeText.Value = (time / 60).ToString(CultureInfo.InvariantCulture);
        tip.SetActive(true);
    }

    public void SetBossHpUI(float bossHpFillAmount)
    {
        abysmDungeon_BossHpImage.Fill = bossHpFillAmount;
        abysmDungeon_BossHpText.Value = (bossHpFillAmount * 100).ToString("F2", CultureInfo.InvariantCulture) + "%";
    }

    public void SetPlayerCameUIFlag() => ShowOnly(abysmDungeonPlayerCampUI, Me.Alive()?.camp ?? default);

    public void OnChangeAbysmDungeonTeamRank(int teamId, int teamRank, int forceCount, bool isRankUp) =>
        abysmDungeonTeamRankIconLis[teamId].ChangeTeamRank(teamRank, forceCount, abysmDungeonLis[teamRank], isRankUp);

    public void SetCurCampFlag(int teamId, bool isCamp) => abysmDungeonTeamRankIconLis[teamId].SetCampFlag(isCamp);

    public void SetBossDeathEffect(Camp attackCamp) => ShowOnly(abysmDungeonBossDeathUI, attackCamp);

    /// <summary>None for a camp that isn't a team's.</summary>
    private static void ShowOnly(SceneObject[] byTeam, Camp camp)
    {
        foreach (var mark in byTeam)
            mark.SetActive(false);
        int team = (int)camp - 1;
        if (team >= 0 && team < byTeam.Length)
            byTeam[team].SetActive(true);
    }
}
