using System.Threading;

namespace ZyQ;

/// <summary>
/// Where scripts run, so that one which no hook reaches can be left behind. The game waits meanwhile: only one of both threads works at any
/// moment, and what scripts call of the game runs on the game's own.
/// </summary>
internal sealed class ScriptThread : IDisposable
{
    private const int StackSize = 16 << 20;

    private readonly SemaphoreSlim gamesTurn = new(0), scriptsTurn = new(0);
    private readonly Thread thread;

    /// <summary>What the other side shall do; none when it gets an answer.</summary>
    private Action task;

    private volatile bool isOver;

    public ScriptThread()
    {
        thread = new Thread(Work, StackSize) { IsBackground = true, Name = "scripts" };
        thread.Start();
    }

    /// <summary>It came to no end, and nothing may touch its state any more.</summary>
    public bool IsLost { get; private set; }

    /// <summary>Has it done there. False when nothing is heard of it for that long.</summary>
    public bool Run(Action work, TimeSpan patience)
    {
        Pass(work, scriptsTurn);
        // A machine that has slept in between gets a second chance.
        while (gamesTurn.Wait(patience) || gamesTurn.Wait(patience))
        {
            if (task is not { } asked)
                return true;
            asked();
            if (IsLost)
                return false;
            Pass(null, scriptsTurn);
        }
        IsLost = isOver = true;
        thread.Priority = ThreadPriority.Lowest;
        return false;
    }

    /// <summary>From a script: has it done by the game.</summary>
    public void Ask(Action work)
    {
        if (Thread.CurrentThread != thread)
        {
            work();
            return;
        }
        Pass(work, gamesTurn);
        Serve();
    }

    public void Dispose()
    {
        isOver = true;
        Pass(null, scriptsTurn);
    }

    private void Pass(Action next, SemaphoreSlim turn)
    {
        task = next;
        turn.Release();
    }

    private void Work()
    {
        while (!isOver)
            Serve();
    }

    /// <summary>Does what the game asks for, until it answers.</summary>
    private void Serve()
    {
        scriptsTurn.Wait();
        while (task is { } asked)
        {
            asked();
            // Who comes back after he was given up has nobody to tell.
            if (isOver)
                Thread.Sleep(Timeout.Infinite);
            Pass(null, gamesTurn);
            scriptsTurn.Wait();
        }
    }
}
