using System.Text.Json;

namespace ZyQ;

public static partial class Login
{
    private static readonly JsonSerializerOptions asWritten = new() { IncludeFields = true };

    /// <summary>Where an account can log in; the screens fill it.</summary>
    [Lasts(Until.Exit)] public static AuthServers authServers = new();

    public class AuthServers
    {
        public List<AuthServer> servers = [];
    }

    public class AuthServer
    {
        public string name = "";
        public string authurl = "";
        public List<LoginArea> areas = [];
    }

    public class LoginArea
    {
        public int id;
        public string name = "";
        public string loginurl = "";
    }

    /// <summary>False for a text that is no such list; the old one then stays.</summary>
    internal static bool ReadAuthServers(string json)
    {
        try
        {
            if (JsonSerializer.Deserialize<AuthServers>(json, asWritten) is not { servers: not null } read)
                return false;
            authServers = read;
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}

/// <summary>Takes in the list of servers where an account can log in.</summary>
public class GetAuthServers : MachineAction
{
    /// <summary>{"servers": [{"name": ..., "authurl": ..., "areas": [{"id": 1, "name": ..., "loginurl": ...}]}]}</summary>
    [Authored] public Param<string> jsonContent = new();

    [Authored, ListOf(VariableKind.Text)] public Variable serverNames;
    [Authored, ListOf(VariableKind.Text)] public Variable authUrls;

    public override void Enter()
    {
        if (Login.ReadAuthServers(jsonContent.Value))
        {
            serverNames?.TrySetRaw(Login.authServers.servers.ConvertAll(static server => server?.name));
            authUrls?.TrySetRaw(Login.authServers.servers.ConvertAll(static server => server?.authurl));
        }
        else
        {
            LogError("this is no list of login servers");
        }
        Finish();
    }
}

/// <summary>The areas of one of these servers.</summary>
public class GetLoginAeras : MachineAction
{
    [Authored] public Param<string> authServerName = new();
    [Authored, ListOf(VariableKind.Int)] public Variable ids;
    [Authored, ListOf(VariableKind.Text)] public Variable serverNames;
    [Authored, ListOf(VariableKind.Text)] public Variable loginUrls;

    public override void Enter()
    {
        if (Login.authServers.servers.Find(server => server?.name == authServerName.Value) is { } found)
        {
            var areas = found.areas ?? [];
            ids?.TrySetRaw(areas.ConvertAll(static area => area?.id ?? 0));
            serverNames?.TrySetRaw(areas.ConvertAll(static area => area?.name));
            loginUrls?.TrySetRaw(areas.ConvertAll(static area => area?.loginurl));
        }
        Finish();
    }
}
