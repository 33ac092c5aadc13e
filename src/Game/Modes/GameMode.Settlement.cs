using System.Globalization;

namespace ZyQ;

public partial class GameMode
{
    [NoState] public bool isSetBattleSettleFromServer;

    /// <summary>Takes the server's result once it is there, once per round.</summary>
    public void SetBattleSettleInfoFromServer()
    {
        if (isSetBattleSettleFromServer || GameLogicProcess.gameOverNtf?.battleResult?.binfo is not { } binfo)
            return;
        isSetBattleSettleFromServer = true;
        SetBattleInfo(binfo);
    }

    public void SetBattleInfo(game.BattleInfo binfo)
    {
        var root = GameManager.Ins;
        int me = root.loginServerID;
        bool isTeam2 = binfo.team2.Exists(member => member.userId == me);
        BettleField.StatSetValue((int)StatField.MyScore, isTeam2 ? binfo.team2Diamonds : binfo.team1Diamonds);
        BettleField.StatSetValue((int)StatField.EnemyScore, isTeam2 ? binfo.team1Diamonds : binfo.team2Diamonds);
        root.playerCount = binfo.team1.Count;
        if (binfo.winId is 1 or 2)
        {
            if (root.IsMainPlayerCamp(Camp.Red))
                root.roundResult = binfo.winId == 1 ? RoundResult.Win : RoundResult.Lose;
            else if (root.IsMainPlayerCamp(Camp.Blue))
                root.roundResult = binfo.winId == 2 ? RoundResult.Win : RoundResult.Lose;
        }
        BettleField.StatSetValue((int)StatField.BettleCD, Common.ClockText(binfo.time));
        SetBattlePlayerInfo(binfo.team1, Camp.Red);
        SetBattlePlayerInfo(binfo.team2, Camp.Blue);
        if (root.IsAbysmDungeonBattleGameMode)
        {
            SetBattlePlayerInfo(binfo.team3, Camp.Pink);
            SetBattlePlayerInfo(binfo.team4, Camp.Green);
        }
        if (!root.isPracticeMode)
            root.UpdateHeroInfo(root.roundResult);
        root.isPracticeMode = false;
    }

    /// <summary>The i-th member is the i-th hero of the camp.</summary>
    public void SetBattlePlayerInfo(List<game.BattleMember> team, Camp camp)
    {
        var root = GameManager.Ins;
        for (int i = 0; i < team.Count; i++)
        {
            // The board would take values without an object for its own.
            if (ActorManager.GetPlayerByCampAndIndex(camp, i).Alive()?.Object is not { } stats)
                continue;
            var member = team[i];
            BettleField.StatSetValue(stats, (int)StatField.KillCount, member.kill);
            BettleField.StatSetValue(stats, (int)StatField.DeadCount, member.death);
            BettleField.StatSetValue(stats, (int)StatField.AsstCount, member.assist);
            BettleField.StatSetValue(stats, (int)StatField.AddForceCount, member.diamond);
            BettleField.StatSetValue(stats, (int)StatField.Score, member.score);
            BettleField.StatSetValue(stats, (int)StatField.Mvp, member.mvp);
            for (int flag = (int)StatField.ThreeKill; flag <= (int)StatField.MostForce; flag++)
                BettleField.StatSetValue(stats, flag, false);
            if (root.IsAbysmDungeonBattleGameMode)
            {
                BettleField.StatSetValue(stats, (int)StatField.DungeonRank, member.rank);
                if (member.userId == root.loginServerID)
                    BettleField.StatSetValue((int)StatField.DungeonRank, member.rank);
            }
            foreach (int icon in member.honors)
            {
                if (DataManager.GameData.GetSingleHonorConfigByHonorIconId(icon) is { SingleHonor: < SingleHonor.Run } honour)
                    BettleField.StatSetValue(stats, (int)StatField.ThreeKill + (int)honour.SingleHonor, true);
            }
        }
    }

    public void SetDungeonBattleInfo(game.GankInfo ginfo)
    {
        var root = GameManager.Ins;
        BettleField.StatSetValue((int)StatField.DungeonRank, ginfo.rank);
        BettleField.StatSetValue((int)StatField.KillCount, ginfo.member.kill);
        BettleField.StatSetValue((int)StatField.DeadCount, ginfo.member.death);
        BettleField.StatSetValue((int)StatField.Assist, ginfo.member.assist);
        BettleField.StatSetValue((int)StatField.BattleTime, ginfo.time);
        if (!root.isPracticeMode)
            root.UpdateHeroInfo(RoundResult.Draw);
        root.isPracticeMode = false;
    }

    public int GetAbysmScore(List<game.BattleMember> team, Camp camp, game.BattleMember member)
    {
        Log.Info($"GetAbysmScore {camp} score:{member.score}");
        float own = ToScore(member.score);
        int better = 0;
        foreach (var other in team)
        {
            if (ToScore(other.score) > own)
                better++;
        }
        Log.Info($"GetAbysmScore {camp} better:{better}");
        return Login.AbysmScore - better;
    }

    private static float ToScore(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float score) ? score : 0;
}
