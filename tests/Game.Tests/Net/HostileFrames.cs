using System.Diagnostics;
using Protocol;
using Protocol.Tests;
using ZyQ;

namespace Game.Tests.Net;

/// <summary>Feeds random and damaged frames of every class to the receiving side, as a server gone mad would.</summary>
public static class HostileFrames
{
    /// <summary>Gives the longest that one frame took, and the most by which the memory in use grew.</summary>
    public static (double Milliseconds, long Bytes) Feed(int count)
    {
        Engine.Log.Output = null;
        NetworkPacket.Use(NetworkPacket.DeserializeMsgIdMap(MessageIds.ToJson()));
        ProtoCommandDispatcher.Instance?.Terminate();
        var registry = new CommandHandlerBase();
        ProtoCommandDispatcher.Create().SetCommandHandle(registry);
        var line = new Line();
        var connector = new NetConnector(new Nobody(), line);
        var messages = new RandomMessages(1);
        var samples = MessageIds.All.Select(m => Frame.Write(messages.Next(m.Name))).ToArray();
        var random = new Random(2);
        GC.Collect();
        long atFirst = GC.GetGCMemoryInfo(GCKind.Any).HeapSizeBytes;
        long most = 0;
        double longest = 0;
        for (int i = 0; i < count; i++)
        {
            var frame = (byte[])samples[random.Next(samples.Length)].Clone();
            int kind = random.Next(10);
            if (kind == 0)
                random.NextBytes(frame);
            for (int changes = random.Next(6); changes > 0; changes--)
                frame[random.Next(kind < 3 ? 0 : 4, frame.Length)] = (byte)random.Next(256);
            long start = Stopwatch.GetTimestamp();
            line.FireReceiveEvent(frame, frame.Length);
            // A false length may swallow megabytes of what follows. Now and then it may.
            if (line.IsLost || kind < 3 && random.Next(1000) > 0)
                line.Renew();
            while (connector.DispactchMessage())
                connector.ProcessEvent();
            Drain(registry);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (i % 1000 == 0)
                most = Math.Max(most, GC.GetGCMemoryInfo(GCKind.Any).HeapSizeBytes - atFirst);
        }
        return (longest, most);
    }

    private static void Drain(CommandHandlerBase registry)
    {
        while (!registry.IsMsgQueueEmpty())
        {
            try
            {
                registry.ProcessMessages();
            }
            catch (InvalidOperationException)
            {
                // Nobody handles these.
            }
        }
    }

    private sealed class Line : BaseClient
    {
        public bool IsLost { get; private set; }

        public override bool Disconnect(bool user) => IsLost = true;

        public void Renew()
        {
            IsLost = false;
            FireConnectEvent(new SocketEventArgs(new SocketError(0)));
        }
    }

    private sealed class Nobody : INetOwner
    {
        public double Ping { get; set; }

        public void PingServer()
        {
        }

        public void OnGamePingAck(IMessage message)
        {
        }

        public void OnBattlePingAck(IMessage message)
        {
        }
    }
}
