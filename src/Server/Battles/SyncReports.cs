namespace Server;

/// <summary>
/// Finds out who computes another battle than the others. Clients report each so many frames; once all who are here have spoken,
/// or after a while, the majority is right.
/// </summary>
/// <param name="differs">Called with those whose battle may count otherwise than they see it.</param>
internal sealed class SyncReports(IReadOnlyList<Seat> seats, Action<string> log, Action<Seat> differs)
{
    private const double Patience = 10;
    private const int LongestDigest = 64;

    private readonly Dictionary<int, Round> open = [];

    /// <summary>Frames that at least two clients reported.</summary>
    public int Compared { get; private set; }

    /// <summary>Clients that were found astray.</summary>
    public int Differences { get; private set; }

    /// <summary>Two computed different battles, and nobody can say which one counts.</summary>
    public bool IsDoubtful { get; private set; }

    public void Add(Seat seat, game.UploadCrcReq report)
    {
        if (report.frameCount <= 0 || report.logicCrc.Length > LongestDigest)
            return;
        if (!open.TryGetValue(report.frameCount, out var round))
            open.Add(report.frameCount, round = new Round());
        round.Answers.TryAdd(seat, report.logicCrc);
    }

    public void Update(double seconds)
    {
        foreach (var (frame, round) in open)
        {
            round.Age += seconds;
            // Who comes back doesn't report the frames that he catches up on.
            if (round.Age <= Patience && !seats.All(seat => !seat.Computes || round.Answers.ContainsKey(seat)))
                continue;
            open.Remove(frame);
            Judge(frame, round.Answers);
        }
    }

    private void Judge(int frame, Dictionary<Seat, string> answers)
    {
        if (answers.Count < 2)
            return;
        Compared++;
        var groups = answers.GroupBy(static answer => answer.Value).OrderByDescending(static group => group.Count()).ToArray();
        if (groups.Length == 1)
            return;
        log($"frame {frame} differs: {string.Join(", ", answers.Select(static answer => $"{answer.Key.UserId} has {answer.Value}"))}");
        if (groups[0].Count() * 2 <= answers.Count)
        {
            if (!IsDoubtful)
            {
                foreach (var seat in answers.Keys)
                    differs(seat);
            }
            IsDoubtful = true;
            return;
        }
        foreach (var (seat, _) in groups.Skip(1).SelectMany(static group => group))
            SendAway(seat);
    }

    /// <summary>
    /// He would only note it and play on, so his line is closed, too. Who differs still when he has computed all of it anew has another
    /// version of the game: he keeps his own battle, or he would come and go until its end.
    /// </summary>
    private void SendAway(Seat seat)
    {
        Differences++;
        if (seat.HasBegunAnew)
            return;
        seat.IsAstray = true;
        differs(seat);
        seat.Link?.Send(new game.BattleServerKickNtf { kr = game.KickReason.kr_crc_err });
        seat.Link?.Flush();
        seat.Link?.Close();
    }

    private sealed class Round
    {
        public Dictionary<Seat, string> Answers { get; } = [];
        public double Age { get; set; }
    }
}
