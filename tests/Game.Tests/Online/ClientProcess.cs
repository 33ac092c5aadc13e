using System.IO;
using System.Reflection;
using System.Runtime.Loader;

namespace Game.Tests.Online;

/// <summary>Loads the game anew, with static state of its own.</summary>
internal sealed class ClientProcess : AssemblyLoadContext
{
    private readonly Assembly game;

    public ClientProcess(string name) : base(name) => game = LoadFromAssemblyPath(typeof(OnlineClient).Assembly.Location);

    public dynamic Start(int userId, bool kcp) => Start(typeof(OnlineClient), userId, kcp);

    public dynamic Start(Type client, params object[] args) => Activator.CreateInstance(game.GetType(client.FullName), args);

    protected override Assembly Load(AssemblyName name)
    {
        string path = Path.Combine(AppContext.BaseDirectory, name.Name + ".dll");
        // What calls back from native code has to be there once only.
        return !name.Name.EndsWith("Sharp", StringComparison.Ordinal) && File.Exists(path) ? LoadFromAssemblyPath(path) : null;
    }
}
