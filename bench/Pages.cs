/*
 * Measures seven list pages, one after another, in a headless host whose game data holds five
 * hundred records for each list. Run fills the data once, makes each page eight times, and then
 * scrolls the last copy from top to bottom. Time is the one clock, and what is done outside its
 * delegate stays out of the figures. The row count is checked before a page's figures are
 * reported, and Scroll checks that the last record is on view, so a page that shows too little
 * throws instead of looking fast.
 */
using System.Diagnostics;
using Engine;
using ZyQ;

namespace Bench;

/// <summary>What each page with a long list costs: to open it with five hundred rows, and to scroll through them.</summary>
public static class Pages
{
    private const int Crowd = 500;
    private const int Rounds = 8;
    private const int ScrollFrames = 600;

    private static readonly (string Name, string Path, string List)[] pages =
    [
        ("friends", "Friends/Friends", "Page/Friends"),
        ("guild members", "Guilds/Guild", "Page/Own/Members"),
        ("rankings", "Records/Rankings", "Page/RankingRank"),
        ("bag", "Bag/Bag", "Page/Items"),
        ("mail", "Mail/Mail", "Page/Letters"),
        ("chat", "Chat/Chat", "Box/Lines"),
        ("battles", "Records/PlayerCard", "Page/Battles"),
    ];

    public static void Run(Report report, string[] args)
    {
        var host = Battles.Open();
        var screens = UIManager.Ins.Object;
        Fill(DataManager.GameData);
        foreach (var (name, path, list) in pages)
        {
            var template = Assets.Load<Template>("Prefab/UI/Screens/" + path)!;
            SceneObject page = null!;
            double first = 0, best = double.MaxValue;
            for (int i = 0; i < Rounds; i++)
            {
                // Null in the first round, as each page starts anew. Later the old copy goes, and
                // a frame passes, before the clock starts, so its removal isn't counted.
                page.Alive()?.DestroyNow();
                host.Frame();
                // The clock covers making the page and one frame; the template was loaded before.
                double taken = Time(() =>
                {
                    page = Assets.Instantiate(template, screens);
                    host.Frame();
                });
                first = i == 0 ? taken : first;
                best = Math.Min(best, taken);
            }
            var rows = page.Child(list)!.Get<Rows>()!;
            if (rows.Records.Count != Crowd)
                throw new InvalidOperationException($"{name} shows {rows.Records.Count} rows");
            report.Limit($"{name}, made and opened for the first time, ms", first, 100);
            report.Limit($"{name}, opened, ms", best, 100);
            report.Limit($"{name}, 99 of 100 frames while it scrolls, ms", Scroll(host, rows), 8);
            page.DestroyNow();
            host.Frame();
        }
        App.Reset();
    }

    /// <summary>Faster than anybody reads: nearly every frame brings a new row.</summary>
    private static double Scroll(HeadlessHost host, Rows rows)
    {
        var view = rows.Get<ScrollView>()!;
        double[] frames = new double[ScrollFrames];
        for (int i = 0; i < ScrollFrames; i++)
        {
            // Runs from 1 down to 1/600, so the very end, 0, is never set; the check below shows
            // whether the last row came into view all the same.
            float place = 1 - (float)i / ScrollFrames;
            frames[i] = Time(() =>
            {
                view.VerticalPosition = place;
                host.Frame();
            });
        }
        var shown = new List<RecordView>();
        rows.Object.GetAllInChildren(shown);
        if (!shown.Exists(view => view.Record == rows.Records[^1]))
            throw new InvalidOperationException($"{rows.Name} didn't scroll to its end");
        Array.Sort(frames);
        // Index 594 of 600 sorted times, so the five slowest frames don't count.
        return frames[ScrollFrames * 99 / 100];
    }

    private static double Time(Action work)
    {
        long begun = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
    }

    private static void Fill(GameData data)
    {
        Login.guildData = new ZyQ.GuildData { curUserGuildID = "10000", curUserGuildName = "Mossbeards", curUserGuildPosition = 1 };
        for (int i = 1; i <= Crowd; i++)
        {
            // 7919 and 500 share no factor, so the names are all different and out of order: 1
            // gives 419, 2 gives 338, 500 gives 0. A sort by name thus has real work.
            string name = $"player {i * 7919 % Crowd}";
            data.Add(new Friend { UserId = i, RoleName = name, RoleIcon = 100 + i % 7, Level = 1 + i % 30, FriendStatus = (FriendStatus)(i % 7) });
            data.Add(new GuildMembers { UserID = i, UserName = name, UserIcon = 100 + i % 7, Position = 4, HonorStar = i % 90, StatusText = "Offline" });
            data.Add(new RankingRank { UserId = i, RoleName = name, RoleIcon = 100 + i % 7, Ranking = i, ChampionCount = Crowd - i, ComeFrom = 1 + i % 5, UnionName = "Mossbeards" });
            data.Add(new Item { uuid = i, itemId = 24000011 + i % 4, count = 1 + i % 9 });
            data.Add(new Mail { ClientID = i, Title = $"letter {i}", Content = "Come by!", Opened = i % 3 == 0 });
            data.Add(new AllTalk { Id = i, UserID = i, RoleName = name, RoleIcon = 100 + i % 7, Content = "Who has seen the golem's seal behind the spring?" });
            data.Add(new PlayerFightData { BId = $"{i}", HeroId = 11000001 + i % 6, FightResult = FightResult.Win, GameMode = i % 3, Kill = i % 12 });
        }
    }
}
