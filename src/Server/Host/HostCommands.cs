using System.Globalization;

namespace Server;

/// <summary>What the host of a server can type. Names and texts with blanks stand in quotation marks.</summary>
internal sealed class HostCommands(World world)
{
    private const string Help = """
        players                          who is here
        mail NAME|all TITLE TEXT [ID COUNT ...]
                                         sends a mail, with gifts by their ids in the tables
        notice TEXT                      runs a line over everybody's screen
        bar NAME MINUTES REASON          keeps somebody out; 0 lets him in again
        mute NAME MINUTES REASON         the same for his voice
        kick NAME                        sends somebody to the login screen
        date "2027-01-31 23:59:50"       moves the server to that moment, until it ends: days and seasons turn by it,
                                         each once for each player
        month NAME                       gives somebody what a month of playing brings, for a look at full screens
        stop                             ends the server
        """;

    public string Run(string line)
    {
        string[] words = Split(line);
        string answer = "";
        if (words.Length > 0 && !world.DoAndTell(() => answer = Run(words), "host"))
            return "that failed";
        return answer;
    }

    private string Run(string[] words) => words switch
    {
        ["players"] => string.Join('\n', world.Players.Online.Select(static player => $"{player.Id} {player.Name}").Append($"{world.Players.Online.Count} online")),
        ["mail", var to, var title, var text, .. var gifts] => Mail(to, title, text, gifts),
        ["notice", var text] => Notice(text),
        ["bar", var name, var minutes, var reason] => Punish(name, minutes, reason, isBarred: true),
        ["mute", var name, var minutes, var reason] => Punish(name, minutes, reason, isBarred: false),
        ["kick", var name] => Kick(name),
        ["date", var date] => Move(date),
        ["month", var name] => PlayMonth(name),
        _ => Help,
    };

    private string Mail(string to, string title, string text, string[] gifts)
    {
        var numbers = Array.ConvertAll(gifts, static word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0);
        if (numbers.Length % 2 != 0 || numbers.Where((number, i) => i % 2 == 0 ? !world.Gains.Knows(number) : number <= 0).Any())
            return "a gift is the id of something that can be owned, and how many";
        var mail = new game.MailInfo { mailType = game.MailType.MailType_System, title = title, content = text };
        for (int i = 0; i < numbers.Length; i += 2)
            mail.atchs.Add(new game.IDNum { ID = numbers[i], Num = numbers[i + 1] });
        if (to == "all")
            return $"sent to {world.Family<CircularsFamily>().Send(mail)}";
        if (world.Players.FindName(to) is not { } player)
            return "sent to 0";
        world.Family<MailFamily>().Post(player, mail);
        return "sent to 1";
    }

    private string Notice(string text)
    {
        // Other languages fall back on this one.
        world.SendAll(world.Players.Online, new game.GMNoticeNtf { notices = { new game.NoticeData { language = "English", content = text } } });
        return "told";
    }

    private string Punish(string name, string minutes, string reason, bool isBarred)
    {
        if (world.Players.FindName(name) is not { } player)
            return "nobody has that name";
        if (!int.TryParse(minutes, NumberStyles.None, CultureInfo.InvariantCulture, out int length))
            return "for how many minutes?";
        int end = length == 0 ? 0 : (int)Math.Min(int.MaxValue, world.Now + length * 60L);
        var identity = player.Part<Identity>();
        if (!isBarred)
        {
            (identity.MutedUntil, identity.MutedFor) = (end, reason);
            return "done";
        }
        (identity.BarredUntil, identity.BarredFor) = (end, reason);
        if (player.Session is { } session && end > 0)
            world.Family<LoginFamily>().SendAway(player, session, game.KickReason.kr_gm);
        return "done";
    }

    private string Kick(string name)
    {
        if (world.Players.FindName(name) is not { Session: { } session } player)
            return "he isn't here";
        world.Family<LoginFamily>().SendAway(player, session, game.KickReason.kr_gm);
        return "done";
    }

    /// <summary>He hears of it when he comes back.</summary>
    private string PlayMonth(string name)
    {
        if (world.Players.FindName(name) is not { } player)
            return "nobody has that name";
        if (player.Session is { } session)
            world.Family<LoginFamily>().SendAway(player, session, game.KickReason.kr_gm);
        new PlayedMonth(world).Give(player);
        return "done";
    }

    private string Move(string date)
    {
        if (!DateTime.TryParse(date, CultureInfo.InvariantCulture, out var wanted) || wanted.Year is < 2000 or > 2037)
            return "that is no date";
        world.Shift += wanted - world.Date.DateTime;
        return "done";
    }

    private static string[] Split(string line)
    {
        var words = new List<string>();
        var word = new System.Text.StringBuilder();
        bool isQuoted = false, isOpen = false;
        foreach (char letter in line)
        {
            if (!isQuoted && char.IsWhiteSpace(letter))
            {
                Close();
                continue;
            }
            isOpen = true;
            if (letter == '"')
                isQuoted = !isQuoted;
            else
                word.Append(letter);
        }
        Close();
        return [.. words];

        // A pair of quotation marks with nothing between them is a word, too.
        void Close()
        {
            if (isOpen)
                words.Add(word.ToString());
            word.Clear();
            isOpen = false;
        }
    }
}
