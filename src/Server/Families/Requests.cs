using Protocol;

namespace Server;

/// <summary>
/// The way of a request: it gets exactly one answer, named after it, in the order in which requests come; then follow the
/// notices that it caused. What a request changed is stored before its answer leaves. If it throws, the answer says so and
/// nothing has changed.
/// </summary>
internal sealed class Requests(World world)
{
    private readonly Dictionary<string, Action<Session, IMessage, IMessage?>> handlers = new(StringComparer.Ordinal);
    private readonly HashSet<string> told = new(StringComparer.Ordinal);

    /// <summary>Answered since the disk had all.</summary>
    private readonly List<(Session Asker, IMessage Request)> answered = [];

    /// <summary>Answered with the error code alone, or <c>ec_none</c>.</summary>
    public void Answer<TRequest>(Func<Player, TRequest, game.ErrorCode> handler) where TRequest : IMessage, new() =>
        Answer<TRequest, IAnswer>((player, request, _) => handler(player, request));

    /// <summary>The handler fills the answer in and returns its error code.</summary>
    public void Answer<TRequest, TAnswer>(Func<Player, TRequest, TAnswer, game.ErrorCode> handler)
        where TRequest : IMessage, new() where TAnswer : IMessage =>
        AnswerStranger<TRequest, TAnswer>((session, request, answer) =>
        {
            if (session.Present is not { } player)
                return game.ErrorCode.ec_system;
            // He may be the first one behind midnight. What he pays for the last season would be gone with it.
            if (world.Trouble == game.ErrorCode.ec_none)
                world.Family<Season>().Begin(player);
            return handler(player, request, answer);
        });

    /// <summary>For the login: whoever asks may still be nobody.</summary>
    public void AnswerStranger<TRequest, TAnswer>(Func<Session, TRequest, TAnswer, game.ErrorCode> handler)
        where TRequest : IMessage, new() where TAnswer : IMessage =>
        handlers.Add(new TRequest().FullName, (session, request, answer) =>
        {
            var code = handler(session, (TRequest)request, (TAnswer)answer!);
            if (answer is IAnswer coded)
                coded.ec = code;
        });

    /// <summary>For the few messages that nobody answers.</summary>
    public void Hear<TMessage>(Action<Player, TMessage> handler) where TMessage : IMessage, new() =>
        handlers.Add(new TMessage().FullName, (session, message, _) =>
        {
            if (session.Present is { } player)
                handler(player, (TMessage)message);
        });

    /// <summary>Fills in a notice that each login brings. Several families may write to one.</summary>
    public void Login<TNotice>(Action<Player, TNotice> fill) where TNotice : IMessage, new() => world.LoginNotices.Add(fill);

    public bool Knows(string request) => handlers.ContainsKey(request);

    public void Take(Session session, IMessage request)
    {
        while (session.TryForget(request, out var forget))
            world.Do(forget, nameof(session.TryForget));
        answered.Add((session, request));
        var answer = AnswerTo(request);
        if (!handlers.TryGetValue(request.FullName, out var handler))
        {
            if (told.Add(request.FullName))
                world.Log($"nobody answers {request.FullName}");
            Refuse(session, answer);
            return;
        }
        if (!world.Do(() => handler(session, request, answer), request.FullName))
        {
            Refuse(session, AnswerTo(request));
            return;
        }
        if (answer is not null)
            session.Send(Frame.Write(answer));
        world.Outbox.Send();
    }

    /// <summary>The disk has what was answered, or, if not, all are refused in its stead.</summary>
    public void Commit(bool isStored)
    {
        if (!isStored)
        {
            foreach (var (session, request) in answered)
                Refuse(session, AnswerTo(request));
        }
        answered.Clear();
    }

    private static IMessage? AnswerTo(IMessage request) =>
        request.FullName.EndsWith("Req", StringComparison.Ordinal) ? Messages.Create(request.FullName[..^3] + "Ack") : null;

    /// <summary>A request without an answer would keep the client from asking again.</summary>
    private void Refuse(Session session, IMessage? answer)
    {
        // Whoever has made an account that wasn't stored is nobody again.
        if (session.Player is { } player && !world.Players.Knows(player))
            session.Player = null;
        if (answer is null)
            return;
        if (answer is IAnswer coded)
            coded.ec = world.Trouble != game.ErrorCode.ec_none ? world.Trouble : world.Store.IsDamaged ? game.ErrorCode.ec_disk_fails : game.ErrorCode.ec_system;
        session.Send(Frame.Write(answer));
    }
}
