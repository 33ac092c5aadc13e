using Protocol;

namespace ZyQ;

/// <summary>The one road to the game server: who asks too often is held back, and an answer finds its way home.</summary>
public static partial class Login
{
    /// <summary>When each kind of request was last sent without having been answered since; 0 once it was.</summary>
    [Lasts(Until.Line)] public static Dictionary<string, float> intercept = new();

    [Lasts(Until.Line)] private static readonly Dictionary<string, double> waits = new();

    /// <summary>For each kind of request the last word that is still to be said: see <see cref="AskLast"/>.</summary>
    [Lasts(Until.Line)] private static Dictionary<string, Action> unsaid = new();

    /// <summary>An answer for which the player has been asked to wait is still missing.</summary>
    public static bool IsAwaited
    {
        get
        {
            if (gameServerNet is null)
                return false;
            foreach (var (kind, end) in waits)
            {
                if (Clock.RealTime < end && intercept.GetValueOrDefault(kind) != 0)
                    return true;
            }
            return false;
        }
    }

    /// <summary>
    /// Asks for something. The answer is named after the request. One that carries an error is told to the player, and nothing else
    /// happens.
    /// </summary>
    /// <param name="wait">For so many seconds the player sees that he waits; 0: he doesn't.</param>
    /// <returns>False when nothing was sent.</returns>
    public static bool Ask<TAnswer>(IMessage request, int wait, Action<TAnswer> succeeded) where TAnswer : class, IAnswer, new() =>
        AskFor<TAnswer>(request, wait, answer =>
        {
            if (IsGood(answer))
                succeeded(answer);
        });

    /// <summary>For the few answers that look at the error code themselves: see <see cref="IsGood"/>.</summary>
    public static bool AskFor<TAnswer>(IMessage request, int wait, Action<TAnswer> answered) where TAnswer : class, IMessage, new() =>
        SendGameServerMsg(request, new TAnswer().FullName, answer => answered((TAnswer)answer), wait);

    /// <summary>
    /// For what replaces itself, like a status. One that may not go out yet follows the answer to the one before, or the server would
    /// keep the wrong one.
    /// </summary>
    public static void AskLast<TAnswer>(IMessage request, int wait, Action succeeded) where TAnswer : class, IAnswer, new()
    {
        string kind = request.FullName;
        unsaid.Remove(kind);
        bool isAsked = AskFor<TAnswer>(request, wait, answer =>
        {
            if (IsGood(answer))
                succeeded();
            if (unsaid.Remove(kind, out var next))
                next();
        });
        if (!isAsked)
            unsaid[kind] = () => AskLast<TAnswer>(request, wait, succeeded);
    }

    /// <summary>Tells the player of an error.</summary>
    public static bool IsGood(IAnswer answer) => UIManager.ProcessProtoErrorCode(answer.ec, $"，协议：{answer.FullName}，ErrorCode:");

    /// <summary>False when there is no connection, or when an earlier request of this kind has been waiting for longer than it may.</summary>
    public static bool SendGameServerMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler, int waitSecond)
    {
        string kind = msg.FullName;
        if (IsStale(kind, waitSecond) || gameServerNet is null || ProtoCommandDispatcher.Instance is null)
            return false;
        // In a battle nobody asks for what he has to wait for, and the screen would take the buttons away.
        if (waitSecond > 0 && GameManager.Ins.Alive()?.Stage != BattleStage.Playing)
            UIManager.Ins.Alive()?.ShowWaitNetUI(waitSecond);
        // The clock of a frame may still stand at 0, which would mean "answered".
        intercept[kind] = Math.Max((float)Clock.RealTime, float.Epsilon);
        waits[kind] = Clock.RealTime + waitSecond;
        var line = gameServerNet;
        line.SendMsg(msg, serverProtoName, answer =>
        {
            // The line ended together with this answer. Whoever comes back is told all anew.
            if (!ReferenceEquals(line, gameServerNet))
                return;
            intercept[kind] = 0;
            UIManager.Ins.Alive()?.CloseWaitNetEvent();
            Guard.Call(() => handler(answer), serverProtoName);
        });
        return true;
    }

    /// <summary>Within its wait a request may be repeated; without one it may not, however little time has passed.</summary>
    private static bool IsStale(string kind, int wait) =>
        intercept.TryGetValue(kind, out float sent) && sent != 0 && (wait == 0 || (float)Clock.RealTime - sent > wait);
}
