/*
 * Measures how much a login to a game server lengthens the frames of a local battle in the same
 * process. Run starts a server on a temporary folder, fills an account, starts the battle and then
 * takes turns between a stretch of frames without a login and one with it. LongestFrame drives
 * server and client together and gives the worst frame of a stretch; Typical reduces the stretches
 * to a median, which is held against a limit.
 */
using System.Diagnostics;
using Engine;
using Server;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>What a login costs the battle that runs meanwhile: the longest drawn frame, with an account that has seen a month.</summary>
internal static class Logins
{
    private const int Times = 40;
    private const int Frames = 90;
    private const int Friends = 50;

    public static void Run(Report report, string[] words)
    {
        Log.Output = null;
        string folder = Directory.CreateTempSubdirectory("logins").FullName;
        // The server must be disposed before its folder is deleted below.
        using (var server = new GameServer(new ServerSettings { Folder = folder }))
        {
            var host = new HeadlessHost();
            GameContent.Register();
            if (!Content.MountDefault())
                throw new InvalidDataException("there is no content");
            GameScene.Build();
            GameScene.BuildScreens();
            host.Run(1);
            server.Update(0.01, DateTimeOffset.Now);
            MakeAccount(server.World);
            LocalBattle.Start(GameModeType.MOBA, DataManager.EnableSelectHeros[0].Id, AIDifficultyLevel.Master, 7);
            // The battle starts only as frames are run, so they are driven until it does.
            while (!LocalBattle.IsRunning)
                host.Frame();
            host.Run(20);
            var alone = new List<double>();
            var withLogin = new List<double>();
            // The two kinds of stretch alternate, so that a machine growing slower or faster over
            // time affects both alike.
            for (int i = 0; i < Times; i++)
            {
                alone.Add(LongestFrame(host, server));
                UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", server.Port, 10);
                withLogin.Add(LongestFrame(host, server));
                // Without a finished login or a running battle the times would mean nothing, so
                // the run stops instead of reporting them.
                if (Login.GameServerSeconds == 0 || !LocalBattle.IsRunning)
                    throw new InvalidOperationException("the login or the battle came to an end");
                // Ends the connection, so that the next stretch is again without one and the next
                // login starts anew.
                Login.StopGameServerConnect();
            }
            report.Value("heroes, things and mails", DataManager.GameData.Hero.Count + DataManager.GameData.Item.Count + DataManager.GameData.Skin.Count
                + DataManager.GameData.Weapon.Count + DataManager.GameData.HeadWear.Count + DataManager.GameData.Force.Count + DataManager.GameData.Mail.Count);
            // Must be read before Typical sorts the list, after which the first entry would be the
            // shortest and not the first login.
            report.Value("longest frame of the first login, ms", Math.Round(withLogin[0], 2));
            report.Value("longest frame of the battle alone, ms", Typical(alone));
            report.Limit("longest frame during a login, ms", Typical(withLogin), 4);
            LocalBattle.Leave();
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Other programs on this machine make some of them longer.</summary>
    private static double Typical(List<double> longest)
    {
        // Sorts the caller's list in place. Of 40 values the one at index 20 is taken, the upper
        // of the two in the middle.
        longest.Sort();
        return Math.Round(longest[longest.Count / 2], 2);
    }

    private static double LongestFrame(HeadlessHost host, GameServer server)
    {
        double longest = 0;
        for (int i = 0; i < Frames; i++)
        {
            // The server runs on this thread too, but before the clock is started, so its work
            // isn't counted as part of the frame.
            server.Update(0.016, DateTimeOffset.Now);
            long start = Stopwatch.GetTimestamp();
            host.Frame();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // The network thread needs real time.
            Thread.Sleep(1);
        }
        return longest;
    }

    /// <summary>Everything that can be owned, a full mailbox, and many friends.</summary>
    private static void MakeAccount(World world)
    {
        // The whole account is made in one action given to the world, and a false result ends the
        // run, since a login to a half-filled account would measure too little.
        bool isMade = world.DoAndTell(() =>
        {
            var player = Create(world, OwnAccount.Key, "Wren");
            var tables = world.Tables;
            foreach (var hero in tables.HeroInfo)
                world.Gains.Give(player, hero.Id, 5);
            foreach (int gear in tables.WeaponInfo.Select(static row => row.Id).Concat(tables.SkinInfo.Select(static row => row.Id))
                .Concat(tables.HeadWearInfo.Select(static row => row.Id)).Concat(tables.ForceInfo.Select(static row => row.Id)))
                world.Gains.Give(player, gear);
            foreach (var item in tables.ItemInfo)
                world.Gains.Give(player, item.Id, 3);
            for (int i = 0; i < 100; i++)
                world.Family<MailFamily>().Post(player, MailTemplate.RankReached);
            for (int i = 0; i < Friends; i++)
            {
                // Each friend gets a fresh key, while the player has OwnAccount's. The friendship
                // is entered on both sides.
                var friend = Create(world, Protocol.AccountKey.Make(), $"Friend{i}");
                friend.Part<Friendships>().Friends.Add(player.Id);
                player.Part<Friendships>().Friends.Add(friend.Id);
            }
        }, "account");
        if (!isMade)
            throw new InvalidOperationException("the server refuses the account");
    }

    private static Server.Player Create(World world, Protocol.AccountKey key, string name)
    {
        var player = world.Players.Create(key.Account, name);
        // The date is set before the families that act at creation get the player, so they find it
        // filled in.
        player.Part<Identity>().Created = world.Now;
        foreach (var family in world.All<IAtCreation>())
            family.Create(player);
        return player;
    }
}
