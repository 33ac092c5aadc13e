using System.Security.Cryptography;
using System.Text;
using Protocol;

namespace Server;

/// <summary>
/// The end, as the players computed it. All compute the same battle, so what most of them say is true; without a majority it pays
/// nobody. In the dungeon everybody ends by himself.
/// </summary>
internal sealed partial class Battle
{
    /// <summary>Seconds that slow players have after the first one has reported.</summary>
    private const double Patience = 8;

    private double sinceResult;

    private void TakeResult(Seat seat, game.GameOverReq result)
    {
        if (seat.Report is not null)
            return;
        if (room.gameMode == game.GameMode.GANK)
        {
            if (result.ginfo is { member: not null } own && own.member.userId == seat.UserId && IsSealed(own))
                EndFor(seat, result);
            return;
        }
        if (result.binfo is null)
            return;
        result.ginfo = null;
        seat.Report = result;
    }

    private void JudgeResults(double seconds)
    {
        if (room.gameMode == game.GameMode.GANK)
        {
            if (Seats.Any(static seat => seat.Verdict is not null) && Seats.All(static seat => seat.Verdict is not null || !seat.IsHere))
                End();
            return;
        }
        var reporters = Seats.Where(static seat => seat.Report is not null).ToArray();
        if (reporters.Length == 0)
            return;
        sinceResult += seconds;
        if (sinceResult < Patience && Seats.Any(static seat => seat.Computes && seat.Report is null))
            return;
        var groups = reporters.GroupBy(static seat => Convert.ToHexString(Messages.EncodeShared(seat.Report!.binfo!)))
            .OrderByDescending(static group => group.Count()).ToArray();
        bool isAgreed = groups[0].Count() * 2 > reporters.Length && !reports.IsDoubtful;
        if (groups.Length > 1)
            log($"{groups.Length} different results: {string.Join("\n", groups.Select(static group => MessageJson.Write(group.First().Report!)))}");
        EndForAll(groups[0].First().Report!, isAgreed);
    }

    /// <summary>Also those who are away hear it when they come back.</summary>
    private void EndForAll(game.GameOverReq result, bool isAgreed)
    {
        if (room.gameMode == game.GameMode.ABYSMGANK)
            Places.Fill(result.binfo!);
        var verdict = new game.GameOverNtf { battleResult = result };
        foreach (var seat in Seats)
            seat.Verdict = verdict;
        Broadcast(verdict);
        Enter(Stage.Over);
        tell(new BattleOutcome(order.Id) { Report = isAgreed ? result : null, IsOver = true });
    }

    /// <summary>Another player would take this place for his own.</summary>
    private void EndFor(Seat seat, game.GameOverReq result)
    {
        result.binfo = null;
        seat.Report = result;
        seat.Verdict = new game.GameOverNtf { battleResult = result };
        seat.Link?.Send(seat.Verdict);
        tell(new BattleOutcome(order.Id) { UserId = seat.UserId, Report = reports.IsDoubtful ? null : result });
    }

    private bool IsSealed(game.GankInfo info)
    {
        string seal = info.crc;
        info.crc = room.prvCrc;
        string own = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(MessageJson.Write(info))));
        info.crc = seal;
        return own == seal;
    }
}
