namespace ZyQ;

public sealed class SocketClientFec : BaseClient
{
}
