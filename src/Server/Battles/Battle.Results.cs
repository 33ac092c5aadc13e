using System.Security.Cryptography;
using System.Text;
using Protocol;

namespace Server;

/// <summary>
/// The end, as the players computed it. All compute the same battle, so what most of them say is true. Without a majority each ends
/// by himself, and is believed as if he had played alone: or one altered client could cost another his pay. So it is in the dungeon.
/// </summary>
internal sealed partial class Battle
{
    /// <summary>Seconds that slow players have after the first one has reported.</summary>
    private const double Patience = 8;

    /// <summary>Frames that clients may still report behind the end.</summary>
    private const int Afterplay = 60;

    /// <summary>Seconds for a broken line to come back, when all others have ended their dungeon.</summary>
    private const double Comeback = 30;

    private double sinceResult;

    /// <summary>The newest one when the first player reported.</summary>
    private int endFrame;

    private IEnumerable<Seat> Reporters => Seats.Where(static seat => seat is { Report: not null, Verdict: null });

    private void TakeResult(Seat seat, game.GameOverReq result)
    {
        if (seat.Report is not null)
            return;
        if (room.gameMode == game.GameMode.GANK)
        {
            if (result.ginfo is { member: not null } own && own.member.userId == seat.UserId && IsSealed(own))
                EndFor(seat, new game.GameOverReq { ginfo = Measure(FrameCount).Of(own) });
            return;
        }
        if (result.binfo is not { } info)
            return;
        if (!Reporters.Any())
            (sinceResult, endFrame) = (0, FrameCount);
        seat.Report = new game.GameOverReq { binfo = Measure(endFrame).Of(info) };
        if (room.gameMode == game.GameMode.ABYSMGANK)
            Places.Fill(seat.Report.binfo);
    }

    /// <summary>Reports of one end are measured alike, or those who agree would seem to differ.</summary>
    private Measured Measure(int frames) => new(room, frames * room.frameTime / 1000);

    private void JudgeResults(double seconds)
    {
        bool isDungeonLeft = room.gameMode == game.GameMode.GANK && alone > Comeback && Seats.Any(static seat => seat.Verdict is not null);
        if (isDungeonLeft || Seats.All(static seat => seat.Verdict is not null))
        {
            End();
            return;
        }
        var reporters = Reporters.ToArray();
        if (reporters.Length == 0)
            return;
        sinceResult += seconds;
        if (sinceResult < Patience && Seats.Any(static seat => seat.Computes && seat.Report is null))
            return;
        // Whoever has computed on since then saw no end.
        int fighting = Seats.Count(seat => seat.Computes && seat.Report is null && seat.LastFrame > endFrame + Afterplay);
        if (fighting > reporters.Length)
        {
            foreach (var reporter in reporters)
                reporter.Report = null;
            return;
        }
        var groups = reporters.GroupBy(static seat => Convert.ToHexString(Messages.EncodeShared(seat.Report!.binfo!)))
            .OrderByDescending(static group => group.Count()).ToArray();
        if (groups.Length > 1)
            log($"{groups.Length} different results: {string.Join("\n", groups.Select(static group => MessageJson.Write(group.First().Report!)))}");
        if (groups[0].Count() * 2 > reporters.Length + fighting)
        {
            EndForAll(groups[0].First().Report!);
            return;
        }
        foreach (var reporter in reporters)
            EndFor(reporter, reporter.Report!);
    }

    /// <summary>Also those who are away hear it when they come back.</summary>
    private void EndForAll(game.GameOverReq result)
    {
        var verdict = new game.GameOverNtf { battleResult = result };
        foreach (var seat in Seats.Where(static seat => seat.Verdict is null))
        {
            seat.Verdict = verdict;
            seat.Link?.Send(verdict);
        }
        Enter(Stage.Over);
        tell(new BattleOutcome(order.Id) { Report = result, IsOver = true });
    }

    /// <summary>Another player would take this place for his own.</summary>
    private void EndFor(Seat seat, game.GameOverReq result)
    {
        seat.Report = result;
        seat.Verdict = new game.GameOverNtf { battleResult = result };
        seat.Link?.Send(seat.Verdict);
        tell(new BattleOutcome(order.Id) { UserId = seat.UserId, Report = result });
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
