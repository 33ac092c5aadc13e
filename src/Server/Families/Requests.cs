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

    /// <summary>Answered with the error code alone, or <c>ec_none</c>.</summary>
    public void Answer<TRequest>(Func<Player, TRequest, game.ErrorCode> handler) where TRequest : IMessage, new() =>
        Answer<TRequest, IAnswer>((player, request, _) => handler(player, request));

    /// <summary>The handler fills the answer in and returns its error code.</summary>
    public void Answer<TRequest, TAnswer>(Func<Player, TRequest, TAnswer, game.ErrorCode> handler)
        where TRequest : IMessage, new() where TAnswer : IMessage =>
        AnswerStranger<TRequest, TAnswer>((session, request, answer) =>
            session.Present is { } player ? handler(player, request, answer) : game.ErrorCode.ec_system);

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

    private static IMessage? AnswerTo(IMessage request) =>
        request.FullName.EndsWith("Req", StringComparison.Ordinal) ? Messages.Create(request.FullName[..^3] + "Ack") : null;

    /// <summary>A request without an answer would keep the client from asking again.</summary>
    private static void Refuse(Session session, IMessage? answer)
    {
        if (answer is null)
            return;
        if (answer is IAnswer coded)
            coded.ec = game.ErrorCode.ec_system;
        session.Send(Frame.Write(answer));
    }
}
