using System.Net;
using System.Threading;

namespace ZyQ;

/// <summary>Carries the frames of one connection and tells what happens to it.</summary>
public abstract class BaseClient
{
    /// <summary>Where the last connect went.</summary>
    protected IPEndPoint m_hostEndPoint;

    /// <summary>The owner ended the last link himself: what fails afterwards is no news.</summary>
    protected volatile bool stopbyUser;

    private int attempt;

    public event Action<object, SocketEventArgs> OnConnectEvent;
    public event Action<object, SocketEventArgs> OnCloseEvent;
    public event Action OnSendEvent;
    public event Action<byte[], int> OnReceiveEvent;
    public event Action<object, SocketEventArgs> OnErrorEvent;

    public IPEndPoint Server => m_hostEndPoint;

    public virtual bool IsPumped => false;

    public virtual bool Connected() => false;

    public virtual void DoConnect()
    {
    }

    /// <summary>A name is looked up off this thread; the link opens when its address is known.</summary>
    public virtual void Connect(string host, int port)
    {
        Log.Warn($"connect to {host}:{port}");
        int mine = NewAttempt();
        if (IPAddress.TryParse(host, out var address))
            Open(mine, EndPointOf(address, port));
        else
            ThreadPool.QueueUserWorkItem(_ => Open(mine, EndPointOf(Resolve(host), port)));
    }

    public virtual void ReConnect()
    {
        if (m_hostEndPoint == null)
        {
            Log.Error("Reconnect on noneconnected socket");
            return;
        }
        Log.Warn($"reconnect to {m_hostEndPoint}");
        NewAttempt();
        DoConnect();
    }

    public virtual void Send(byte[] frame)
    {
    }

    public virtual void Update()
    {
    }

    public virtual bool Disconnect(bool user) => false;

    /// <summary>Ends the link and reports the code.</summary>
    public virtual void ProcessError(int code)
    {
        var error = new SocketError(code);
        Log.Error("ProcessError SocketException: " + error);
        Disconnect(false);
        if (!stopbyUser)
            FireErrorEvent(error);
    }

    public void FireConnectEvent(SocketEventArgs args) => OnConnectEvent?.Invoke(this, args);

    public void FireCloseEvent(SocketEventArgs args) => OnCloseEvent?.Invoke(this, args);

    public void FireSendEvent() => OnSendEvent?.Invoke();

    public void FireReceiveEvent(byte[] data, int length) => OnReceiveEvent?.Invoke(data, length);

    public void FireErrorEvent(SocketError error) => OnErrorEvent?.Invoke(this, new SocketEventArgs(error));

    /// <summary>Connects to the address unless something newer was asked for since.</summary>
    protected virtual void Open(int mine, IPEndPoint target)
    {
        if (!IsCurrent(mine))
            return;
        m_hostEndPoint = target;
        DoConnect();
    }

    /// <summary>
    /// Whether this is what stands for a host without an address. Systems take it for this machine itself: whoever listens
    /// here would get the player's token.
    /// </summary>
    protected static bool LeadsNowhere(IPEndPoint target) => target.Address.Equals(IPAddress.Any) || target.Address.Equals(IPAddress.IPv6Any);

    protected int NewAttempt() => Interlocked.Increment(ref attempt);

    protected bool IsCurrent(int mine) => mine == Volatile.Read(ref attempt);

    private static IPEndPoint EndPointOf(IPAddress address, int port)
    {
        if (port is >= IPEndPoint.MinPort and <= IPEndPoint.MaxPort)
            return new IPEndPoint(address, port);
        Log.Error($"there is no port {port}");
        return new IPEndPoint(IPAddress.Any, 0);
    }

    /// <summary>The last address of the name, or 0.0.0.0.</summary>
    private static IPAddress Resolve(string host)
    {
        // There is nothing to look up: the attempt ends like one at an unknown name.
        if (string.IsNullOrEmpty(host))
            return IPAddress.Any;
        try
        {
            var addresses = Dns.GetHostAddresses(host);
            if (addresses.Length > 0)
                return addresses[^1];
            Log.Error($"{host} has no address");
        }
        catch (Exception e) when (e is System.Net.Sockets.SocketException or ArgumentException)
        {
            Log.Error($"{host}: {e.Message}");
        }
        return IPAddress.Any;
    }
}
