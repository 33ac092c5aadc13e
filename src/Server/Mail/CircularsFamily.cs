using Protocol;

namespace Server;

/// <summary>Mails to everybody, written in portions, so that nobody has to wait for thousands. Behind a restart they go on.</summary>
internal sealed class CircularsFamily(World world) : IFamily, IEveryMoment
{
    private const int AtOnce = 25;

    public void Register(Requests on)
    {
    }

    /// <summary>Returns how many accounts get it: all that exist now.</summary>
    public int Send(game.MailInfo mail)
    {
        var all = world.Players.AllIds();
        if (all.Count > 0)
            world.Shared.Part<Circulars>().UnderWay.Add(new Circular { Mail = mail, Last = all[^1] });
        return all.Count;
    }

    public void Pass(double seconds)
    {
        if (world.Shared.Look<Circulars>().UnderWay.Count == 0 || world.Trouble != game.ErrorCode.ec_none)
            return;
        var underWay = world.Shared.Part<Circulars>().UnderWay;
        var circular = underWay[0];
        var some = world.Players.IdsBetween(circular.Done + 1, circular.Last, AtOnce);
        foreach (int id in some)
        {
            world.Family<MailFamily>().Post(world.Players.Find(id)!, Messages.Decode<game.MailInfo>(Messages.EncodeShared(circular.Mail)));
            circular.Done = id;
        }
        if (some.Count < AtOnce)
            underWay.RemoveAt(0);
    }
}

[Stored("circulars")]
internal sealed class Circulars
{
    public List<Circular> UnderWay { get; } = [];

    /// <summary>So long newcomers may be those who had an account before it was damaged.</summary>
    public int DamageNewsUntil { get; set; }
}

internal sealed class Circular
{
    public game.MailInfo Mail { get; set; } = new();

    // Numbers of accounts: the last one that has it, and the last one that gets it.
    public int Done { get; set; }
    public int Last { get; set; }
}
