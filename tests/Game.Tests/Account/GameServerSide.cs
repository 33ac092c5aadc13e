using System.Threading;
using Game.Tests.Battle;
using Game.Tests.Net;
using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>A client that is connected with a game server; the test plays the server's side by hand.</summary>
internal sealed class GameServerSide : IDisposable
{
    public const int Me = 100001;

    private readonly LoopbackPeer peer = new();
    private PeerLink link;

    /// <param name="logsIn">The client comes by itself, as behind the login screen, and begins to talk.</param>
    public GameServerSide(bool logsIn = false)
    {
        Host = FreshGame.Begin();
        Root = GameScene.Build();
        Root.loginServerID = Me;
        Host.Frame();
        if (logsIn)
        {
            Login.OnLoginGameServer("127.0.0.1", peer.Port);
        }
        else
        {
            Login.gameServerNet = new OnlineNetFoker();
            Login.gameServerNet.Start(null, "127.0.0.1", peer.Port, null, false);
        }
        Accept();
    }

    public HeadlessHost Host { get; }
    public GameManager Root { get; }

    /// <summary>Takes the client's next connection, in place of an earlier one.</summary>
    public void Accept()
    {
        link?.Dispose();
        link = peer.Accept();
        Until(Login.IsConnectedGameServer);
    }

    /// <summary>The line is gone, as the client sees it.</summary>
    public void Cut()
    {
        link.Dispose();
        Until(() => Login.gameServerNet is null);
    }

    /// <summary>The next message of this kind; others are passed over.</summary>
    public T Read<T>() where T : class, IMessage
    {
        T found = null;
        Until(() =>
        {
            while (found is null && link.TryRead(out var message))
                found = message as T;
            return found is not null;
        });
        return found;
    }

    public void Send(IMessage message) => link.Send(message);

    /// <summary>Sends, and waits until the client has handled it.</summary>
    public void Tell(IMessage message)
    {
        bool isHandled = false;
        // Messages are handled in line: when this answer is, so is the one before it.
        ProtoCommandDispatcher.Instance.CommandHandler.Register("game.GuideBILogAck", _ => isHandled = true);
        Send(message);
        Send(new game.GuideBILogAck());
        Until(() => isHandled);
    }

    public void Until(Func<bool> condition)
    {
        for (int i = 0; i < 2000; i++)
        {
            if (condition())
                return;
            Host.Frame();
            Thread.Sleep(1);
        }
        Assert.Fail("waited too long");
    }

    public void Dispose()
    {
        GameScene.Reset();
        link.Dispose();
        peer.Dispose();
    }
}
