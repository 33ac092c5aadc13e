/*
 * Times two things with five hundred friends in the game data: a machine that sorts them and reads
 * them into its lists, and a page that is made and drawn with them. Time runs both jobs twenty
 * times. The prepare step it is given restores the start state outside the clock and returns the
 * work to be timed. The page job reuses the friends that the first job left behind.
 */
using System.Diagnostics;
using Engine;
using ZyQ;

namespace Bench;

/// <summary>What it takes to fill a screen with five hundred rows.</summary>
public static class Screens
{
    private const int Crowd = 500;
    private const int Rounds = 20;

    public static void Run(Report report, string[] args)
    {
        var host = Battles.Open();
        var screens = UIManager.Ins.Object;
        Fill(DataManager.GameData);

        var lists = new SceneObject("lists").Add<Machine>();
        // About 71 friends share each status, so the name decides the order within it. The filter
        // keeps levels above 10, which are 331 of the 500 rows.
        lists.Def = MachineDef.Build(MachineText.Parse("""
            machine Lists
              var ids : int[]
              var names : text[]
              var pictures : text[]
              var levels : int[]
              var near : text[]
              on Go -> Ask
              foreign Go
              state Idle
              state Ask
                SortFriendList isFriendList=true fieldNames=["FriendStatus", "RoleName"] isDesc=[false, false]
                GetDataValuesByFieldName dataModelName="GameData" dataTableName="Friend" fieldNames=["UserId", "RoleName", "RoleIcon", "Level"] storeValues=[$ids, $names, $pictures, $levels]
                GetDataValuesByFieldName dataModelName="GameData" dataTableName="Friend" fieldNames=["RoleName"] storeValues=[$near] filterFieldNames=["Level"] filterOpertions=[Greater] filterValues=[10]
                on FINISHED -> Idle
            """, "Lists.machine"));
        host.Frame();
        var (first, best) = Time(() =>
        {
            // New rows in each round, so that no sort starts from what the last one left.
            Fill(DataManager.GameData);
            return () => lists.Send("Go");
        });
        report.Value("500 rows sorted and read into lists, first time, ms", Math.Round(first, 2));
        report.Limit("500 rows sorted and read into lists, ms", best, 20);

        SceneObject? page = null;
        (first, best) = Time(() =>
        {
            page.Alive()?.DestroyNow();
            return () =>
            {
                // The template is loaded inside the clock, so the first time includes it.
                page = Assets.Instantiate(Assets.Load<Template>("Example/Page")!, screens);
                host.Frame();
            };
        });
        // The last round's page is still there, as only the prepare step destroys one.
        report.Value("rows on the page", page!.Child("Page/Friends")!.Get<Rows>()!.Records.Count);
        report.Value("a page with 500 rows made and filled, first time, ms", Math.Round(first, 2));
        report.Limit("a page with 500 rows made and filled, ms", best, 20);
        App.Reset();
    }

    private static void Fill(GameData data)
    {
        // Fill runs 21 times on the same data; the old rows go first, so the table holds just
        // these 500.
        data.ClearFriend();
        for (int i = 1; i <= Crowd; i++)
            data.Add(new Friend { UserId = i, RoleName = $"friend {i * 7919 % Crowd}", RoleIcon = 100 + i % 7, Level = 1 + i % 30, FriendStatus = (FriendStatus)(i % 7) });
    }

    /// <summary>The first run, which also compiles the code, and the best.</summary>
    private static (double First, double Best) Time(Func<Action> prepare)
    {
        double first = 0;
        double best = double.MaxValue;
        for (int i = 0; i < Rounds; i++)
        {
            var work = prepare();
            long begun = Stopwatch.GetTimestamp();
            work();
            double taken = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            first = i == 0 ? taken : first;
            best = Math.Min(best, taken);
        }
        return (first, best);
    }
}
