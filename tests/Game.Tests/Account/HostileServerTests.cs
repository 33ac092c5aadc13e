using System.Reflection;
using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>A server gone mad talks to a whole client, whose screens are open.</summary>
public sealed class HostileServerTests : IDisposable
{
    /// <summary>To another server, or into a battle that the good one would rightly lead back to.</summary>
    private static readonly ZyQUIEvent[] leading = [ZyQUIEvent.LoginGameServer, ZyQUIEvent.SingleMatch, ZyQUIEvent.RoomReady, ZyQUIEvent.EnterLobby];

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
    [InlineData(3)]
    public void Whatever_it_says_the_client_stands_and_the_next_login_is_good(int seed)
    {
        var odd = new OddMessages(seed, isSent: true);
        var chance = new Random(seed);
        var requests = typeof(Login).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static method => method.GetCustomAttribute<ScreenEventAttribute>() is { Key: var key } && !leading.Contains(key))
            .Where(static method => Array.TrueForAll(method.GetParameters(), static given => given.ParameterType.IsValueType || given.ParameterType == typeof(string))).ToArray();
        var pages = DataManager.GameData.UIConfig;
        for (int i = 0; i < 2000; i++)
        {
            if (Login.gameServerNet is null)
                UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
            if (i % 20 == 0)
                UIManager.Ins.OpenPage(pages[chance.Next(pages.Count)].UI);
            if (i % 3 == 0)
                Guard.Call(() => Raise(requests[chance.Next(requests.Length)], odd), "request");
            // Now and then a good server's words come over spoilt.
            own.Line.Passing = i % 4 == 0 ? odd.Spoil : static _ => { };
            string name = MessageIds.All[chance.Next(MessageIds.All.Length)].Name;
            if (ProtoCommandDispatcher.Instance.CommandHandler.Knows(name))
                own.Line.Tell((IMessage)odd.Make(Messages.Create(name).GetType()));
            own.Line.Run();
            own.Server.Run();
            own.Host.Frame();
            Common_Tips.Tips.Alive()?.ButtonOK.Clicked.Send();
            Note(i);
        }
        own.Line.Passing = static _ => { };
        own.Root.ReturnLogin();
        own.LogIn();
        Assert.Empty(Ledger.Differences(own.Account));
        foreach (var page in pages)
        {
            UIManager.Ins.OpenPage(page.UI);
            own.Host.Run(0.2);
            own.Settle();
            Note(-1);
        }
        Assert.Equal("Page", Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState);
        Assert.True(faults.Count == 0, string.Join("\n\n", faults.Values));
    }

    private static void Raise(MethodInfo request, OddMessages odd) => UIEventSystem.DispachEvent(
        request.GetCustomAttribute<ScreenEventAttribute>().Key, Array.ConvertAll(request.GetParameters(), parameter => odd.Make(parameter.ParameterType)));

    private void Note(int step)
    {
        foreach (string line in Log.Take(LogLevel.Error))
        {
            if (line.Contains("\n   at ", StringComparison.Ordinal))
                faults.TryAdd(line.Split('\n').First(static part => part.StartsWith("   at ZyQ", StringComparison.Ordinal) || part.StartsWith("   at Engine", StringComparison.Ordinal)), $"{step}: {line}");
        }
    }
}
