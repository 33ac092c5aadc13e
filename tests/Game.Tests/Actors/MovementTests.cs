/*
 * Checks how heroes move: the map's bounds, walls and crates, commands, headings, and how the
 * drawn position follows the logical one. Tests of logic send commands through TestBattle and run
 * Step, or call MoveLogicObject directly. Tests of drawing hand a frame source to Use, after which
 * Play draws frames while the source supplies the logic steps. What battle.Walk sends waits in a
 * list that only Step empties, so tests that run Play start the walk on the hero or through
 * GameLogicProcess. Text maps have cells of 3 units, and their first row lies at the highest y.
 */
using Game.Tests.Battle;
using Game.Tests.Foundation;
using ZyQ;

namespace Game.Tests.Actors;

public class MovementTests
{
    /// <summary>A wall in the middle of open ground, 60 units thick.</summary>
    private static readonly string[] wall = Wall();

    /// <summary>
    /// Starts up to 4000 random walks within 60 units of a border and checks the bounds after each
    /// of twelve moves, so a gap at any side has many chances to show.
    /// </summary>
    [Theory]
    [InlineData("Grid_Arena")]
    [InlineData("Grid_ForceRite")]
    [InlineData("Grid_Dungeon")]
    [InlineData("Grid_Abyss")]
    public void Nobody_walks_off_the_map(string name)
    {
        using var battle = new TestBattle();
        // The battle begins on a text map; that one is cleared and the named map opened before the
        // hero is added.
        Assert.True(Content.MountDefault());
        TextMap.Clear();
        Assert.True(Map.Open(name, Assets.Load<MapData>("Map/" + name).data));
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        me.collisionRadius = 15;
        // The fixed seed makes a failing walk come back on the next run.
        var random = new Random(3);
        for (int walk = 0; walk < 4000; walk++)
        {
            // The number along is drawn from the x range but serves as y for the left and right
            // borders. On a map that is not square it can miss the map, and IsValid then drops the
            // start.
            int along = random.Next(Map.minX, Map.maxX), off = random.Next(60);
            var begin = (walk % 4) switch
            {
                0 => new FixVector2(along, Map.minY + off),
                1 => new FixVector2(along, Map.maxY - off),
                2 => new FixVector2(Map.minX + off, along),
                _ => new FixVector2(Map.maxX - off, along),
            };
            if (!Map.CurrentMap.IsValid(begin))
                continue;
            me.LogicPos = begin;
            if (!me.LogicActorStaticCollisionDetection())
                continue;
            FixVector2 way = CommonHelper.RotateToDir(random.Next(360));
            for (int step = 0; step < 12; step++)
            {
                // Moves the hero without a command or a logic step, so nothing but the collision
                // code decides where he ends.
                me.MoveLogicObject(way, 120);
                Assert.True(me.LogicPos.x >= Map.minX && me.LogicPos.y >= Map.minY && me.LogicPos.x <= Map.maxX && me.LogicPos.y <= Map.maxY, $"{begin} -> {way}: {me.LogicPos}");
            }
        }
    }

    [Fact]
    public void A_hero_walks_by_its_command_and_stops_at_once()
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        battle.Step(2);
        battle.Walk(me, 1, 0);
        battle.Step(15);
        var reached = me.LogicPos;
        // Fifteen steps are one second, so the hero covers 80 to 140 units, and y must not drift
        // at all.
        Assert.InRange((float)reached.x, 380, 440);
        Assert.Equal(300f, (float)reached.y);

        battle.Stop(me);
        battle.Step(5);
        // Exact equality: the stop counts in the very step that takes it, with no gliding on.
        Assert.Equal(reached, me.LogicPos);
    }

    /// <summary>
    /// Rows 20 to 29 make a tree at y 210 to 240 with the hero's y of 225 in its middle; rows 0 to
    /// 99 make a wall from edge to edge that leaves no way round.
    /// </summary>
    [Theory]
    [InlineData(20, 30, true, true)]
    [InlineData(20, 30, false, false)]
    [InlineData(0, 100, true, false)]
    public void Whoever_steers_finds_the_way_round_a_tree_and_a_wall_stops_everybody(int firstRow, int lastRow, bool isSteered, bool passes)
    {
        var map = TextMap.Open(100, 100);
        for (int row = firstRow; row < Math.Min(lastRow, map.Length); row++)
            map[row] = new string('.', 60) + new string('#', 10) + new string('.', 30);
        using var battle = new TestBattle(map);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 100, 225);
        me.collisionRadius = 15;
        battle.Step(2);
        var right = new FixVector2(1, 0);
        for (int i = 0; i < 45; i++)
        {
            // WayPast is asked again before every step because the way round depends on where the
            // hero stands by then.
            var way = (isSteered ? me.WayPast(right) : right).ToVector2;
            battle.Walk(me, way.X, way.Y);
            battle.Step();
        }
        // The obstacle covers columns 60 to 69, x 180 to 210. A hero of radius 15 is clear of it
        // from 225 on, so 230 means he is past.
        Assert.Equal(passes, (float)me.LogicPos.x > 230);
    }

    [Fact]
    public void A_hero_slides_along_a_wall_and_stands_before_it()
    {
        using var battle = new TestBattle(wall);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 150, 300);
        me.collisionRadius = 15;
        battle.Step(2);
        battle.Walk(me, 1, 0);
        // Four seconds are more than he needs to reach the wall at x 300, so he is measured
        // leaning on it.
        battle.Step(60);
        var before = me.LogicPos;
        Assert.InRange((float)before.x, 240, 300);
        Assert.Equal(300, (float)before.y, 1f);

        // A slanted way of length one: the wall takes the x part, and the y part has to carry him
        // on.
        battle.Walk(me, 0.7071f, 0.7071f);
        battle.Step(15);
        Assert.InRange((float)(me.LogicPos.y - before.y), 40, 130);
        Assert.InRange((float)me.LogicPos.x, 240, 301);
    }

    [Fact]
    public void A_wall_that_falls_lets_through_whoever_leans_on_it()
    {
        using var battle = new TestBattle(wall);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 200, 300);
        me.collisionRadius = 15;
        battle.Step(2);
        battle.Walk(me, 1, 0);
        battle.Step(60);
        var before = me.LogicPos;
        // Shows that he has really come to rest first; otherwise the later gain could be left over
        // from the approach.
        battle.Step(10);
        Assert.Equal(before, me.LogicPos);
        // Opens cells 80 to 119 in y and 100 to 119 in x, which is y 240 to 360 through the full
        // thickness of the wall. No new command follows: the walk sent earlier has to take effect
        // again by itself.
        for (int y = 80; y < 120; y++)
        {
            for (int x = 100; x < 120; x++)
                Map.CurrentMap.SubGridValid(x, y, 1);
        }
        battle.Step(10);
        Assert.InRange((float)(me.LogicPos.x - before.x), 60, 90);
    }

    [Fact]
    public void A_crate_that_comes_back_on_somebodys_way_holds_him_up_for_a_moment_only()
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 200, 300);
        me.collisionRadius = 15;
        battle.Step(2);
        // The route is planned while the ground is still open, so it leads straight through the
        // place where the crate will appear.
        Assert.True(me.Goto(new FixVector2(600, 300)));
        battle.Step(10);
        for (int y = 75; y < 106; y++)
        {
            for (int x = 115; x < 142; x++)
            {
                // The navigation map is blocked 5 cells further on each side than the crate
                // itself. That is 15 units, the hero's radius, so a planned route keeps his body
                // clear of it.
                NavMap.CurrentMap.AddGridValid(x, y, 1);
                if (y is >= 80 and < 101 && x is >= 120 and < 137)
                    Map.CurrentMap.AddGridValid(x, y, 1);
            }
        }
        battle.Step(75);
        Assert.Equal(600f, (float)me.LogicPos.x, 5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_walk_is_drawn_evenly_whatever_leads_the_feet(bool isPath)
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 200, 300);
        battle.Use(new OfflineNetFoker());
        // Lets the battle run for half a second before the walk, and for another second after its
        // start, so that neither beginning is measured.
        battle.Play(0.5, 60);
        if (isPath)
            me.Goto(new FixVector2(800, 300));
        else
            me.Walk(new FixVector2(1, 0));
        battle.Play(1, 60);
        var steps = DrawnSteps(battle, me);
        // The smallest drawn step must reach 85% of the largest: with a largest step of 2 units,
        // none may fall below 1.7.
        Assert.InRange(steps.Min(), steps.Max() * 0.85f, 10);
    }

    [Fact]
    public void Whoever_leans_on_a_wall_is_drawn_at_rest()
    {
        using var battle = new TestBattle(wall);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 200, 300);
        me.collisionRadius = 15;
        battle.Use(new OfflineNetFoker());
        battle.Play(0.5, 60);
        me.Walk(new FixVector2(1, 0));
        battle.Play(3, 60);
        // He still counts as walking, so the rest seen below comes from his position and not from
        // a walk that ended.
        Assert.True(me.IsWalking());
        Assert.All(DrawnSteps(battle, me), step => Assert.Equal(0, step, 0.02f));
    }

    /// <summary>While frames are late the drawn hero walks on by himself.</summary>
    [Theory]
    [InlineData(0.15)]
    [InlineData(0.4)]
    public void Whoever_stops_while_frames_are_late_is_drawn_where_he_stands(double late)
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 200, 300);
        var source = new HaltingSource();
        battle.Use(source);
        battle.Play(0.5, 60);
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        battle.Play(1, 60);
        source.IsHalted = true;
        battle.Play(late, 60);
        // The stop is entered while the source makes no frames, so the logic can learn of it only
        // once the source runs again. By then the drawn hero may be ahead and has to come back to
        // within one unit.
        GameLogicProcess.AutoMoveStop();
        source.IsHalted = false;
        battle.Play(1, 60);
        Assert.True(me.IsIdle());
        Assert.Equal((float)me.LogicPos.x, me.Transform.Position.X, 1f);
    }

    /// <summary>
    /// A way of zero length has no heading of its own and gives Left. A slight slant such as 0.001
    /// to 1 is rounded to the nearest heading, Top.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false, DIRECTION.Left)]
    [InlineData(0.001f, 1, false, DIRECTION.Top)]
    [InlineData(1, 0, true, DIRECTION.Right)]
    public void A_way_becomes_one_of_the_headings(float x, float y, bool sixteen, DIRECTION expected) =>
        Assert.Equal(expected, MoveableAnimActor.CaculateDir(new FixVector2(x, y), sixteen));

    [Fact]
    public void Both_sides_see_the_same_battle()
    {
        // Plays one battle as seen by the given user and returns its digest. The viewer is set
        // before the heroes are added, because AddHero picks the main player by it.
        ulong Run(int viewer)
        {
            using var battle = new TestBattle();
            battle.Root.loginServerID = viewer;
            var blue = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300, TestBattle.MainUser);
            var red = battle.AddHero("Hero_Wrenna", Camp.Red, 360, 300, TestBattle.MainUser + 1);
            battle.Step(2);
            battle.Walk(blue, 0, 1);
            battle.Walk(red, -1, 0.3f);
            battle.Step(30);
            // Drawing is included because the view differs between the two users and must leave no
            // trace in the logic.
            battle.Draw(0.1);
            return battle.Digest;
        }
        Assert.Equal(Run(TestBattle.MainUser), Run(TestBattle.MainUser + 1));
    }

    [Fact]
    public void Heroes_on_one_spot_are_drawn_beside_each_other_and_the_own_one_where_he_is()
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        var foe = battle.AddHero("Hero_Torvin", Camp.Red, 300, 300, userId: 7);
        var friend = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300, userId: 8);
        battle.Root.mainCamera.Transform.Position = new Vec3(300, 300);
        battle.Use(new OfflineNetFoker());
        battle.Play(1, 60);
        float[] drawn = [.. new[] { me, foe, friend }.Select(p => p.Transform.Position.X).Order()];
        Assert.Equal(300, me.Transform.Position.X, 1f);
        Assert.True(drawn[1] - drawn[0] > 10 && drawn[2] - drawn[1] > 10, string.Join(" ", drawn));
        // The heroes are moved apart in the picture only; their logical positions stay on the one
        // spot.
        Assert.Equal(new FixVector2(300, 300), foe.LogicPos);
    }

    /// <summary>To the right, over a second of drawn frames.</summary>
    private static List<float> DrawnSteps(TestBattle battle, Player hero)
    {
        var steps = new List<float>();
        float last = hero.Transform.Position.X;
        battle.Play(1, 60, () =>
        {
            steps.Add(hero.Transform.Position.X - last);
            last = hero.Transform.Position.X;
        });
        // The action runs before its frame, so the first entry compares the position with itself
        // and is always 0. It is dropped, which leaves 59 steps.
        return steps[1..];
    }

    /// <summary>Each direction glances off, also one that leads along the corner but for what numbers cut off.</summary>
    [Fact]
    public void Nobody_sticks_to_the_corner_of_a_rock()
    {
        var map = TextMap.Open(100, 100);
        for (int row = 30; row < 40; row++)
            map[row] = new string('.', 60) + new string('#', 10) + new string('.', 30);
        using var battle = new TestBattle(map);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 100, 225);
        me.collisionRadius = 15;
        var stuck = new List<int>();
        for (int angle = 20; angle < 60; angle++)
        {
            // The rock's corner is at 180, 210, so he starts about 15.8 units from it, barely
            // outside his radius of 15.
            me.LogicPos = new FixVector2(165, 215);
            for (int i = 0; i < 8; i++)
                me.MoveLogicObject(CommonHelper.RotateToDir((float)angle), 118);
            // Angles are collected rather than asserted one by one, so a failure lists all that
            // stick.
            if (FixVector2.Distance(me.LogicPos, new FixVector2(165, 215)) < 30)
                stuck.Add(angle);
        }
        Assert.Empty(stuck);
    }

    /// <summary>
    /// Replaces columns 100 to 119 in each row, x 300 to 360, and keeps the row's length: 100 + 20
    /// + 180 = 300.
    /// </summary>
    private static string[] Wall()
    {
        var rows = TextMap.Open(300, 300);
        for (int y = 0; y < rows.Length; y++)
            rows[y] = rows[y][..100] + new string('#', 20) + rows[y][120..];
        return rows;
    }

    private sealed class HaltingSource : OfflineNetFoker
    {
        public bool IsHalted;

        public override void Tick()
        {
            // Without the base tick the source stands still, while Play goes on drawing.
            if (!IsHalted)
                base.Tick();
        }
    }
}
