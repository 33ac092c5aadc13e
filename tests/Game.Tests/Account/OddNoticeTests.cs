using System.Reflection;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>A server of another version may say anything: numbers that no table knows, empty lists, missing parts.</summary>
public sealed class OddNoticeTests : IDisposable
{
    private readonly GameServerSide server = new();
    private readonly OddMessages odd = new(7);

    public void Dispose() => server.Dispose();

    [Fact]
    public void No_notice_makes_its_listener_fail()
    {
        var listeners = typeof(Login).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static method => method.IsDefined(typeof(ServerNoticeAttribute)));
        var failures = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var listener in listeners)
        {
            for (int i = 0; i < 200; i++)
            {
                object notice = odd.Make(listener.GetParameters()[0].ParameterType);
                try
                {
                    listener.Invoke(null, [notice]);
                }
                catch (TargetInvocationException failure)
                {
                    failures.TryAdd(listener.Name, failure.InnerException.ToString());
                }
            }
        }
        Assert.True(failures.Count == 0, string.Join("\n\n", failures.Select(static failure => failure.Key + ": " + failure.Value)));
    }

    [Fact]
    public void A_ticket_that_no_table_knows_is_used_like_any_other()
    {
        DataManager.GameData.Add(new Item { uuid = 5, itemId = 1, count = 1 });
        Login.OnUseItem(5, ItemType.HeroTicket);
        server.Read<game.UseItemReq>();
        Log.Kept = true;
        Log.Take();
        server.Tell(new game.UseItemAck());
        Log.Kept = false;
        Assert.Empty(Log.Take(LogLevel.Error));
    }
}
