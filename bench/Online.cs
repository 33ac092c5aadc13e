/*
 * Starts a home server in a temporary folder, logs a client of the same process into it and times
 * sixty short walks. Enter brings the client into a running match and hands back the host, which
 * Walk then drives for one key press at a time. Waiting is done by drawing frames: Until and Pass
 * both go through Frame, which holds the pace. The figures come from the sorted waits.
 */
using Engine;
using Server;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>From the pressed key to the first drawn step of a hero, through this machine's own server: the way there, its frame, and the way back.</summary>
internal static class Online
{
    private const int FrameMs = 16;
    private const int Walks = 60;

    /// <summary>A pixel of the reference screen, in world units.</summary>
    private const float Pixel = 0.7f;

    public static void Run(Report report, string[] words)
    {
        Log.Least = LogLevel.Error;
        Log.Output = null;
        string folder = Directory.CreateTempSubdirectory("online").FullName;
        // The block ends the server before its folder is deleted below.
        using (var server = new HomeServer(new ServerSettings { Folder = folder }))
        {
            var host = Enter(server.Port.Result);
            var waits = new List<double>();
            // The rest after a walk runs from 500 to 566 ms. As 7 and 67 share no factor, the
            // sixty remainders all differ (0, 7, 14 ... 63, 3), so the presses don't keep falling
            // on the same moment of a server step.
            for (int i = 0; i < Walks; i++)
                waits.Add(Walk(host, i % 2 == 0 ? Key.W : Key.S, 500 + i * 7 % 67));
            waits.Sort();
            report.Value("median ms", (int)waits[Walks / 2]);
            // Index 57 of 60 sorted waits: only two come after it.
            report.Limit("95 of 100 below ms", waits[Walks * 95 / 100], 170);
            GameManager.Ins.StopBattle();
            Login.StopGameServerConnect();
        }
        Directory.Delete(folder, recursive: true);
    }

    private static Battles.LiveHost Enter(int port)
    {
        var host = new Battles.LiveHost();
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidDataException("there is no content");
        GameScene.Build();
        GameScene.BuildScreens();
        Pass(host, 200);
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", port, 10);
        Until(host, Login.IsConnectedGameServer);
        Pass(host, 500);
        UIEventSystem.DispachEvent(ZyQUIEvent.CreateRole, "Walker", 10);
        Until(host, static () => Login.GameServerSeconds > 0);
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, DataManager.EnableSelectHeros[0].Id, game.GameMode.MOBA, 10);
        Until(host, static () => GameManager.Ins.isRoundProcessing && !GameManager.Ins.IsLoading() && GameManager.Ins.mainPlayer.Alive() is not null);
        Pass(host, 3000);
        return host;
    }

    /// <summary>
    /// Gives up after two seconds, so a hero who doesn't move enters the list with about 2000 ms
    /// instead of hanging the run.
    /// </summary>
    private static double Walk(Battles.LiveHost host, Key key, int rest)
    {
        var me = GameManager.Ins.mainPlayer;
        var before = me.Transform.Position;
        double pressed = host.RealTime;
        host.Input.Enqueue(new InputEvent(InputKind.KeyDown, 0, 0, 0, key));
        do
            Frame(host);
        while ((me.Transform.Position - before).Length < Pixel && host.RealTime - pressed < 2);
        double wait = (host.RealTime - pressed) * 1000;
        Pass(host, 200);
        host.Input.Enqueue(new InputEvent(InputKind.KeyUp, 0, 0, 0, key));
        Pass(host, rest);
        return wait;
    }

    private static void Until(Battles.LiveHost host, Func<bool> condition)
    {
        for (double begun = host.RealTime; !condition(); Frame(host))
        {
            if (host.RealTime - begun > 60)
                throw new TimeoutException("the server keeps the player waiting");
        }
    }

    private static void Pass(Battles.LiveHost host, int milliseconds)
    {
        for (double end = host.RealTime + milliseconds / 1000.0; host.RealTime < end;)
            Frame(host);
    }

    private static void Frame(Battles.LiveHost host)
    {
        double begun = host.RealTime;
        host.Frame();
        // Whole milliseconds only: a frame of 5.9 ms counts as 5 and sleeps 11; one of 16 or more
        // doesn't sleep.
        int left = FrameMs - (int)((host.RealTime - begun) * 1000);
        if (left > 0)
            Thread.Sleep(left);
    }
}
