/*
 * Builds the whole kit in a fresh game and works its page of pieces: a list of five hundred
 * friends, keyboard walking and a button pressed by key. The constructor fetches the page and its
 * Rows once, and the tests scroll, refresh or press and then read the rows through Seen, which
 * gives the active ones from top to bottom. Press sends a key together with the frame that handles
 * it. Dispose resets the scene between tests.
 */
using System.Diagnostics;
using Desktop.Scenes;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>The page that shows every piece, with five hundred rows, worked as a player would.</summary>
public sealed class PagePieceTests : IDisposable
{
    private readonly HeadlessHost host;
    private readonly SceneObject page;
    private readonly Rows rows;

    public PagePieceTests()
    {
        host = FreshGame.Begin();
        new Kit().Build();
        host.Run(0.5);
        page = UIManager.Ins.Object.Child("Screens/Pieces");
        rows = page.Child("Page/Friends").Get<Rows>();
    }

    public void Dispose() => GameScene.Reset();

    [Fact]
    public void Rows_exist_as_far_as_they_are_seen_and_show_the_right_record_wherever_one_scrolls()
    {
        var friends = DataManager.GameData.Friend;
        Assert.Equal(500, rows.Records.Count);
        // 1 is the top and 0 the bottom. The jumps go both ways and end where they began, so row
        // objects have to take on other records each time.
        foreach (float place in new[] { 1, 0.5f, 0, 0.73f, 1 })
        {
            rows.Get<ScrollView>().VerticalPosition = place;
            host.Run(0.1);
            var seen = Seen();
            Assert.InRange(seen.Count, 6, 9);
            int first = friends.IndexOf((Friend)seen[0].Record);
            // The bounds leave room for a few rows: at 0.5 they are 244.5 and 248.5, so the first
            // row seen must be record 245 to 248; at 0 they are 491 and 496.
            Assert.InRange(first, (1 - place) * 493 - 2, (1 - place) * 495 + 1);
            for (int i = 0; i < seen.Count; i++)
            {
                Assert.Same(friends[first + i], seen[i].Record);
                Assert.Equal(friends[first + i].RoleName, seen[i].Object.Child("RoleName").Read());
                Assert.Equal(friends[first + i].IsHaveForcePass, seen[i].Object.Child("IsHaveForcePass").Active);
            }
        }
    }

    [Fact]
    public void A_list_that_changed_keeps_its_place_and_an_empty_one_says_so()
    {
        rows.Get<ScrollView>().VerticalPosition = 0.5f;
        host.Run(0.1);
        var before = Seen()[2].Record;
        // No frame runs between the refresh and the check, so the rows have to be right as soon as
        // Refresh returns.
        rows.Refresh();
        Assert.Same(before, Seen()[2].Record);
        // There is no row for 77777, which is skipped, and the other two keep the order given
        // instead of being sorted.
        rows.Show([3, 1, 77777]);
        host.Run(1);
        Assert.Equal([3, 1], Seen().ConvertAll(static row => ((Friend)row.Record).UserId));
        rows.Show([]);
        Assert.Empty(Seen());
        Assert.True(page.Child("Page/Friends/Empty").Active);
    }

    [Fact]
    public void Arrows_walk_through_the_rows_and_the_tab_key_to_the_next_list()
    {
        // The first press marks row 0, so the ninth marks index 8. Its row must also be among
        // those in sight, although just six to nine are at a time.
        for (int i = 0; i < 9; i++)
            Press(Key.Down);
        Assert.Same(DataManager.GameData.Friend[8], rows.Marked);
        Assert.Contains(Seen(), row => row.Record == rows.Marked && row.Object.Child("Mark").Active);
        Press(Key.Up);
        Assert.Same(DataManager.GameData.Friend[7], rows.Marked);
        Press(Key.Tab);
        Assert.False(rows.Object.Active);
        Assert.True(page.Child("Page/Nobody").Active);
    }

    [Fact]
    public void Neither_the_last_of_many_presses_nor_the_space_bar_starts_a_battle()
    {
        int battles = 0;
        var button = Assets.Instantiate(Assets.Load<Template>("Kit/Button"), page);
        var way = button.Add<PressedByKey>();
        (way.key, way.startsBattle) = (Key.Enter, true);
        button.Get<Button>().Clicked.Add(() => battles++);
        host.Run(1);
        Press(Key.Space);
        Press(Key.Enter);
        Assert.Equal(1, battles);
        // The five presses span 1.5 seconds and still start nothing, while 0.6 seconds of quiet
        // afterwards is enough. The wait therefore counts from the last press, not from the last
        // battle.
        for (int i = 0; i < 5; i++)
        {
            host.Run(0.3);
            Press(Key.Enter);
        }
        Assert.Equal(1, battles);
        host.Run(0.6);
        Press(Key.Enter);
        Assert.Equal(2, battles);
    }

    [Fact]
    public void Opening_five_hundred_rows_takes_no_time()
    {
        // Closed first, so that the measured stretch holds the whole opening and the first frame
        // after it.
        page.SetActive(false);
        host.Frame();
        var watch = Stopwatch.StartNew();
        page.SetActive(true);
        host.Frame();
        Assert.InRange(watch.ElapsedMilliseconds, 0, 100);
    }

    private List<RecordView> Seen()
    {
        var seen = new List<RecordView>();
        rows.Object.GetAllInChildren(seen);
        // Row objects that are not in use stay in the list as inactive children and would
        // otherwise be counted as seen.
        seen.RemoveAll(static row => !row.Object.Active);
        // A higher Y lies further up, so the descending order puts the top row at index 0. The
        // tests rely on that when they compare with the order of the friends.
        seen.Sort(static (a, b) => b.Object.Rect.Anchored.Y.CompareTo(a.Object.Rect.Anchored.Y));
        return seen;
    }

    private void Press(Key key)
    {
        // The frame lets the key take effect before the next press or check.
        host.Key(key);
        host.Frame();
    }
}
