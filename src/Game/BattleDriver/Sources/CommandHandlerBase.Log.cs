namespace ZyQ;

public partial class CommandHandlerBase
{
    internal static partial bool LogsMessages => GameManager.Ins.Alive() is { DebugMessage: true };
}
