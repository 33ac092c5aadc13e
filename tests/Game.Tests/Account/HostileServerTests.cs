using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>A server gone mad talks to a whole client, whose screens are open.</summary>
public sealed class HostileServerTests : IDisposable
{
    private readonly OwnServer own = new(hasScreens: true, hasLine: true);
    private readonly SortedDictionary<string, string> faults = new(StringComparer.Ordinal);

    public HostileServerTests()
    {
        Log.Output = null;
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        Log.Kept = false;
        own.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_it_says_the_client_stands_and_the_next_login_is_good(int seed)
    {
        var odd = new OddMessages(seed);
        var chance = new Random(seed);
        var said = MessageIds.All.Select(static id => id.Name).Where(static name => ProtoCommandDispatcher.Instance.CommandHandler.Knows(name)).ToArray();
        var pages = DataManager.GameData.UIConfig;
        for (int i = 0; i < 3000; i++)
        {
            if (Login.gameServerNet is null)
                UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
            if (i % 20 == 0)
                UIManager.Ins.OpenPage(pages[chance.Next(pages.Count)].UI);
            own.Line.Passing = i % 3 == 0 ? odd.Spoil : static _ => { };
            own.Line.Tell((IMessage)odd.Make(Messages.Create(said[chance.Next(said.Length)]).GetType()));
            own.Line.Run();
            own.Server.Run();
            own.Host.Frame();
            Common_Tips.Tips.Alive()?.ButtonOK.Clicked.Send();
            Note(i);
        }
        Assert.True(faults.Count == 0, string.Join("\n\n", faults.Select(static fault => fault.Value)));
    }

    private void Note(int step)
    {
        foreach (string line in Log.Take(LogLevel.Error))
        {
            if (!line.Contains("Exception", StringComparison.Ordinal))
                continue;
            string where = line.Split('\n').FirstOrDefault(static part => part.Contains(" at ZyQ", StringComparison.Ordinal)) ?? line;
            faults.TryAdd(where, $"{step}: {line}");
        }
    }
}
