using Protocol;

namespace Server;

/// <summary>What follows from the current request. It leaves behind the answer, gains first, or not at all if the request fails.</summary>
internal sealed class Outbox
{
    private readonly List<(Session To, byte[] Frame)> notices = [];
    private readonly List<(Session To, game.GainDataNtf Notice)> gains = [];

    public void Add(Session to, IMessage notice) => notices.Add((to, Frame.Write(notice)));

    public void AddAll(IEnumerable<Player> to, IMessage notice)
    {
        byte[]? frame = null;
        foreach (var player in to)
        {
            if (player.Session is not null)
                notices.Add((player.Session, frame ??= Frame.Write(notice)));
        }
    }

    /// <summary>All gains of one request make one notice.</summary>
    public void AddGain(Session to, game.GainData gain)
    {
        var notice = gains.Find(entry => entry.To == to).Notice;
        if (notice is null)
            gains.Add((to, notice = new game.GainDataNtf()));
        notice.gds.Add(gain);
    }

    public void Send()
    {
        foreach (var (to, notice) in gains)
            to.Send(Frame.Write(notice));
        foreach (var (to, frame) in notices)
            to.Send(frame);
        Clear();
    }

    public void Clear()
    {
        gains.Clear();
        notices.Clear();
    }
}
