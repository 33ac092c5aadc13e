using System.Net.NetworkInformation;
using Async = System.Threading.Tasks;

namespace ZyQ;

/// <summary>Tells the game server how far away its battle servers are, so that it can choose the closest.</summary>
public static class BattlePings
{
    private const int Longest = 460;
    private const int Wait = 1000;

    /// <summary>Asks all of them at once, beside the game, and reports when the last has answered or missed its time.</summary>
    public static void Report(List<game.BattleSvrInfo> servers)
    {
        var asked = Login.gameServerNet;
        var pings = servers.ConvertAll(server => Async.Task.Run(() => Measure(server)));
        Async.Task.WhenAll(pings).ContinueWith(all => Main.Post(() =>
        {
            if (ReferenceEquals(asked, Login.gameServerNet))
                Send(all.Result);
        }), Async.TaskScheduler.Default);
    }

    /// <summary>In milliseconds.</summary>
    public static async Async.Task<long> GetPingValue(string address)
    {
        Log.Info($"Ping server {address} starting...");
        long value = Math.Clamp(await Ask(address), 1, Longest);
        Log.Info($"Ping server {address} finished! ping value = {value}");
        return value;
    }

    private static async Async.Task<game.BattlePingInfo> Measure(game.BattleSvrInfo server) =>
        new() { battleId = server.battleId, battlePing = (int)await GetPingValue(server.battleIP) };

    private static async Async.Task<long> Ask(string address)
    {
        try
        {
            using var ping = new Ping();
            var reply = await ping.SendPingAsync(address, Wait);
            return reply.Status == IPStatus.Success ? reply.RoundtripTime : Longest;
        }
        catch (Exception e) when (e is PingException or ArgumentException or PlatformNotSupportedException or InvalidOperationException)
        {
            return Longest;
        }
    }

    private static void Send(game.BattlePingInfo[] pings)
    {
        Log.Info("开始发送 Ping 值...");
        var report = new game.ReportBattlePingReq();
        report.battlePing.AddRange(pings);
        // The player hasn't asked for it: a wait screen would take his keys.
        Login.Ask<game.ReportBattlePingAck>(report, 0, static _ => Log.Info("发送 Ping 值成功！"));
    }
}
