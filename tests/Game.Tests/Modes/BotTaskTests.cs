/*
 * Checks the tasks from which the trees of the bots are made, one at a time, on the scene that
 * BotStage sets up. A case consists of a line of task text, the expected answer and, where needed,
 * the name of a moment that changes the scene first. Ask gives the answer of a single tick
 * together with the variables that the task fills, while Watch and WaitFor let the battle run
 * along. Places in answers are relative to the hero, who stands at 600, 750.
 */
using ZyQ;

namespace Game.Tests.Modes;

/// <summary>What single tasks answer and find. Content may name any of them, also those that no tree of the game uses yet.</summary>
public sealed class BotTaskTests : IClassFixture<BotStage>
{
    /// <summary>
    /// One stage serves the whole class, because xUnit creates a class fixture once; loading a
    /// match and playing its first 24 seconds for each case would be slow.
    /// </summary>
    private readonly BotStage stage;

    public BotTaskTests(BotStage stage)
    {
        this.stage = stage;
        // xUnit runs this constructor before each case, so heroes, cards, pickups and helpers are
        // back in place whatever the case before has done with them.
        stage.Arrange();
    }

    /// <summary>
    /// Changes to the arranged scene, by the name that the cases give; a name missing here makes
    /// the case throw. Values are chosen to tell rules apart. When both enemies carry force, the
    /// near one has less force and only 50 health, so a search for the least health finds him, and
    /// the same search with hpLeast=false finds the far one. Full hands mean two cards.
    /// </summary>
    private static readonly Dictionary<string, Action<BotStage>> Moments = new()
    {
        ["weak"] = static s => s.Me.CurHP = s.Me.curMaxHP / 10,
        ["blind"] = static s => s.Me.CanSearchEnemy = false,
        ["a friend has fallen"] = static s => s.Friend.CurHP = 0,
        ["the near one has fallen"] = static s => s.Near.CurHP = 0,
        ["the near one is hidden"] = static s => s.Near.CanBeSearched = false,
        ["the near one has grown"] = static s => s.Near.GrowPropertyCount = 1,
        ["both carry force"] = static s => (s.Near.Force, s.Far.Force, s.Near.CurHP) = (1, 2, 50),
        ["carries force"] = static s => s.Me.Force = 1,
        ["holds a card"] = static s => s.Me.AddSkillCard("Card_Rush", null),
        ["a friend holds a card"] = static s => s.Friend.AddSkillCard("Card_Rush", null),
        ["hands full"] = static s => s.Me.skillCards = ["Card_Rush", "Card_StunHammer"],
        ["a wolf follows"] = static s => ActorManager.SpawnNPC("Npc_Wolf", s.Me, BotStage.Here + new FixVector2(30, 30)),
        ["a wolf attacks a guard"] = static s =>
        {
            // The target is set by hand, so the wolf counts as attacking without a step being
            // played. Its place, 60 above a red guard, is far from the hero, which is why the
            // search with radius 200 is tried with another moment and this one with 5000.
            var guard = ActorManager.GetDefenseTowers(Camp.Red, false).First(static tower => tower.IsAlive);
            ActorManager.SpawnNPC("Npc_Wolf", s.Me, guard.LogicPos + new FixVector2(0, 60)).CurAttackTarget = guard;
        },
        ["a card and a halo lie near"] = static s =>
        {
            // Both pickups lie 80 away, inside the radius of 90 that the tasks use, so that type
            // and name decide which one is found, not distance.
            s.Lay("Item_Rush", 0, 80);
            s.Lay("Halo_Mend", -80, 0);
            s.Play(0.6);
        },
        ["hit by a base"] = static s => s.Me.IsBehitByMainTower = true,
        ["the base is hit"] = static s => ((Tower)s.OwnBase).isBeHit = true,
        ["few are left"] = static s => BettleField.StatSetValue((int)StatField.DungeonAllAlive, 2),
        ["many are left"] = static s => BettleField.StatSetValue((int)StatField.DungeonAllAlive, 9),
        ["poison to the right"] = static s => s.Arena.safeAreaRange = new Box2(0, 0, 620, 1500),
    };

    /// <summary>
    /// The number starts at 7: an answer of n=7 means that the task left it alone, n=0 that it
    /// wrote that nobody was found. The near enemy is 100 away, so a range of 200 finds him and 90
    /// doesn't. In the search for a fighting friend, the friend is 60 below the hero, inside radius
    /// 90 but not 50. From him the near enemy is about 117 away, the root of 100 squared plus 60
    /// squared, inside 150 but not 100. With weights, the enemy with 1 is preferred to the one with
    /// 9.
    /// </summary>
    [Theory]
    [InlineData("SearchClosest searchRange=200 searchedActor=$who targetInd=$n", "yes who=near n=1")]
    [InlineData("SearchClosest searchRange=90 searchedActor=$who targetInd=$n", "no who=none n=0")]
    [InlineData("SearchNormal distanceBattle=300 searchedActor=$who targetInd=$n", "yes who=near n=1")]
    [InlineData("SearchNormal distanceBattle=300 charWeightList=[{heroResId={near}, weight=9}, {heroResId={far}, weight=1}] searchedActor=$who targetInd=$n", "yes who=far n=1")]
    [InlineData("SearchNormal distanceBattle=50 searchedActor=$who targetInd=$n", "yes who=none n=0")]
    [InlineData("SearchNormal distanceBattle=300 searchedActor=$who targetInd=$n", "no who=none n=7", "blind")]
    [InlineData("SearchPlayerControl searchRange=150 searchedActor=$who targetInd=$n", "yes who=near n=1")]
    [InlineData("SearchPlayerControl searchRange=50 searchedActor=$who targetInd=$n", "yes who=none n=0")]
    [InlineData("SearchClosestMonster searchRange=700 searchedActor=$who", "yes who=Mst_Owl")]
    [InlineData("SearchClosestMonster searchRange=100 searchedActor=$who", "no who=none")]
    [InlineData("SearchFriendInFight radius=90 enemyRange=150 enemy=$who", "yes who=near")]
    [InlineData("SearchFriendInFight radius=90 enemyRange=100 enemy=$who", "no who=none")]
    [InlineData("SearchFriendInFight radius=50 enemyRange=150 enemy=$who", "no who=none")]
    [InlineData("SearchFriendInFight radius=90 enemyRange=150 enemy=$who", "no who=none", "a friend has fallen")]
    [InlineData("SearchWildMonster radius=5000 wildMosterNames=[nobody] wildMonster=$who", "no who=none")]
    [InlineData("SearchMinHPEnemyByForce radius=300 targetActor=$who", "no who=none")]
    [InlineData("SearchMinHPEnemyByForce radius=300 targetActor=$who", "yes who=near", "both carry force")]
    [InlineData("SearchMinHPEnemyByForce radius=300 targetActor=$who hpLeast=false", "yes who=far", "both carry force")]
    [InlineData("SearchMinHPEnemyGhost radius=5000 targetActor=$who", "no who=none")]
    [InlineData("SetTargetActor targetObj=$who", "yes who=Base_Red")]
    [InlineData("SetTargetActor targetObj=$who", "no who=none", "blind")]
    [InlineData("HasAttackTargetInRange radius=200 attackTarget=$who", "no who=none", "a wolf follows")]
    [InlineData("WaitBeHit time=1 radius=200 curAttackActor=$who", "wait who=none")]
    [InlineData("WaitBeHit time=0 radius=200 curAttackActor=$who", "no who=none")]
    [InlineData("GetLastBehitNPC lastNPC=$who", "no who=none")]
    [InlineData("GetLastBehitNPC lastNPC=$who", "yes who=Npc_Wolf", "a wolf attacks a guard")]
    [InlineData("HasAttackTargetInRange radius=5000 attackTarget=$who", "yes who=Guard_Red", "a wolf attacks a guard")]
    public void A_search_finds(string task, string answer, string moment = null) => Expect(task, answer, moment);

    /// <summary>
    /// The hero is blue, so points given only for red lead to "no". Of the blue retreat points,
    /// 600, 800 is 50 away and 600, 900 is 150, hence the place 0,50. The enemy base is 1830 away,
    /// and a range of exactly 1830 doesn't reach it. A semicolon puts the next task on a line of
    /// its own in the sequence, where it runs only if the first succeeds; a variable named by both
    /// appears twice in the answer. Without a living target, GetLogicPos gives the hero's own
    /// place.
    /// </summary>
    [Theory]
    [InlineData("UseSkillCard targetObject=$near", "yes", "hands full")]
    [InlineData("UseSkillCard targetObject=$near", "no", "holds a card")]
    [InlineData("HasSkillCardNearby radius=90 goodPos=$place", "no place=none")]
    [InlineData("HasSkillCardNearby radius=90 goodPos=$place", "yes place=0,80", "a card and a halo lie near")]
    [InlineData("FindSkillCardItem radius=90 goodPos=$place skillObj=$thing", "yes place=0,80 thing=Item_Rush", "a card and a halo lie near")]
    [InlineData("FindSkillCardItem radius=90 targetType=Halo skillCardNames=[Halo_Haste, Halo_Mend] skillObj=$thing", "yes thing=Halo_Mend", "a card and a halo lie near")]
    [InlineData("FindSkillCardItem radius=90 targetType=Item skillCardNames=[Halo_Mend] skillObj=$thing", "no thing=none", "a card and a halo lie near")]
    [InlineData("GetNearestPoint blueRetreatPoints=[[600, 900], [600, 800]] redRetreatPoints=[[600, 750]] nearestPoint=$place", "yes place=0,50")]
    [InlineData("GetNearestPoint redRetreatPoints=[[600, 750]] nearestPoint=$place", "no place=none")]
    [InlineData("GetRandomPoint blueRandomPoints=[[610, 750]] nearestPoint=$place", "yes place=10,0")]
    [InlineData("GetRandomPoint redRandomPoints=[[610, 750]] nearestPoint=$place", "no place=none")]
    [InlineData("GetLogicPos targetObj=$near logicPos=$place", "yes place=100,0")]
    [InlineData("GetLogicPos logicPos=$place", "yes place=0,0")]
    [InlineData("GetPlayerControlPos logicPos=$place", "yes place=0,0")]
    [InlineData("GetPlayerNPCCount npcCount=$n", "yes n=0")]
    [InlineData("GetPlayerNPCCount npcCount=$n", "yes n=1", "a wolf follows")]
    [InlineData("FindSkillCardItem radius=90 skillObj=$thing; GetSkillLogicPos skillObj=$thing logicPos=$place", "yes thing=Item_Rush thing=Item_Rush place=0,80", "a card and a halo lie near")]
    [InlineData("GetHeroHaloCount haloCount=$n", "yes n=0")]
    [InlineData("SetConstant Personality=$n PersonalitySet=1", "yes n=7")]
    [InlineData("Strategy Personality=0 Choice=$n", "yes n=1", "few are left")]
    [InlineData("Strategy Personality=99 Choice=$n", "yes n=1", "many are left")]
    [InlineData("Strategy Personality=0 randMin=51 Choice=$n", "yes n=2", "many are left")]
    [InlineData("IsTargetDead targetObj=$near; GetLogicPos targetObj=$near logicPos=$place", "yes place=0,0", "the near one has fallen")]
    [InlineData("CombatPower targetObj=$near storeResult=$n", "yes n=0", "the near one has fallen")]
    [InlineData("DestinationInRange targetType=ClosestAlly range=0 targetPosition=$place", "yes place=0,-60")]
    [InlineData("DestinationInRange targetType=ClosestAlly range=5000 targetPosition=$place", "yes place=-330,0")]
    [InlineData("DestinationInRange targetType=EnemyBase range=1830 targetPosition=$place", "no place=none")]
    [InlineData("DestinationInRange targetType=EnemyBase range=1831 targetPosition=$place", "yes place=1830,0")]
    [InlineData("DestinationInRange targetType=AllyNPC range=50 targetPosition=$place", "yes place=30,30", "a wolf follows")]
    [InlineData("DestinationInRange targetType=EnemyNPC range=50 targetPosition=$place", "no place=none", "a wolf follows")]
    public void A_query_tells(string task, string answer, string moment = null) => Expect(task, answer, moment);

    /// <summary>
    /// Many pairs sit on either side of a limit. The hero's x is 600: a box ending at 600 excludes
    /// him and one ending at 601 holds him. A circle around 650 needs a radius of 51, not 50. The
    /// safe box ends at 620, so radius 30 reaches the poison and 10 doesn't. For the enemy 100
    /// away, TargetOutOfRange says yes to 150 and no to 90, while TargetIsDieOrOutRange says the
    /// opposite. Conditions in a list must all hold.
    /// </summary>
    [Theory]
    [InlineData("GrowCountComparison targetPlayer=$near", false)]
    [InlineData("GrowCountComparison targetPlayer=$near", true, "the near one has grown")]
    [InlineData("HpComparison targetObj=$near operation=LessThan", false)]
    [InlineData("HpComparison targetObj=$near operation=LessThan", true, "weak")]
    [InlineData("HpPercentComparison conditions=[{targetType=Self, operation=GreaterThan, compPercent=0.5}, {isTargetObj=true, operation=GreaterThan, compPercent=0}] targetObj=$near", true)]
    [InlineData("HpPercentComparison conditions=[{targetType=Self, operation=GreaterThan, compPercent=0.5}, {isTargetObj=true, operation=GreaterThan, compPercent=0}] targetObj=$near", false, "the near one has fallen")]
    [InlineData("StrengthComparison a1=0 d1=100", false)]
    [InlineData("StrengthComparison a1=0 d1=101", true)]
    [InlineData("StrengthComparison a1=1 d1=101", false)]
    [InlineData("HasItemCardEmptySlot", true, "holds a card")]
    [InlineData("HasItemCardEmptySlot", false, "hands full")]
    [InlineData("HasSkillCard skillCardList=[Card_StunHammer, Card_Rush]", true, "holds a card")]
    [InlineData("HasSkillCard skillCardList=[Card_StunHammer]", false, "holds a card")]
    [InlineData("HasSkillCard skillCardList=[Card_Rush]", false, "a friend holds a card")]
    [InlineData("HasSkillCard skillCardList=[Card_Rush] isAlly=true", true, "a friend holds a card")]
    [InlineData("HasNPC", false)]
    [InlineData("HasNPC", true, "a wolf follows")]
    [InlineData("IsSelfHaveForce", false)]
    [InlineData("IsSelfHaveForce", true, "carries force")]
    [InlineData("IsAllyAllDefenderDestroyed", false)]
    [InlineData("IsEnemyAllDefenseTowerBeDestroyed", false)]
    [InlineData("IsBeHitByBase", true, "hit by a base")]
    [InlineData("IsBeHitByBase", false)]
    [InlineData("IsPlayerControlDead", false, "a friend has fallen")]
    [InlineData("IsSameCamp", true)]
    [InlineData("IsSameCamp", false, "blind")]
    [InlineData("IsSkillInvalid", true)]
    [InlineData("IsTargetDead targetObj=$near", false)]
    [InlineData("IsTargetDead targetObj=$near", true, "the near one has fallen")]
    [InlineData("IsTargetDead isSelf=true", false)]
    [InlineData("InOverlapsPosionArea radius=30", true, "poison to the right")]
    [InlineData("InOverlapsPosionArea radius=10", false, "poison to the right")]
    [InlineData("IsInRangeList rangeLists=[[{point1=[0, 0], point2=[600, 900]}], [{point1=[650, 750], radius=50, isCircle=true}]]", false)]
    [InlineData("IsInRangeList rangeLists=[[{point1=[0, 0], point2=[601, 900]}]]", true)]
    [InlineData("IsInRangeList rangeLists=[[{point1=[650, 750], radius=51, isCircle=true}]]", true)]
    [InlineData("IsPlayerControlStayInArea rangeLists=[[{point1=[0, 0], point2=[601, 900]}]]", true)]
    [InlineData("IsPlayerControlStayInArea rangeLists=[[{point1=[0, 0], point2=[400, 900]}]]", false)]
    [InlineData("IsMonsterLessThan campType=Ally monsterCount=1 baseRange=100", true)]
    [InlineData("IsMonsterLessThan campType=Ally monsterCount=1 baseRange=2000", false)]
    [InlineData("IsPlayerControlAround radius=200", false)]
    [InlineData("IsPlayerControlAround radius=200 isAlly=true", true)]
    [InlineData("IsTowerDefenderBehit radius=500", false)]
    [InlineData("IsTowerDefenderBehit radius=500", true, "the base is hit")]
    [InlineData("TargetIsDieOrOutRange targetActor=$near radius=150", false)]
    [InlineData("TargetIsDieOrOutRange targetActor=$near radius=90", true)]
    [InlineData("TargetIsDieOrOutRange targetActor=$near radius=150", true, "the near one is hidden")]
    [InlineData("TargetOutOfRange targetObj=$near range=150", true)]
    [InlineData("TargetOutOfRange targetObj=$near range=90", false)]
    [InlineData("Timer time=0", true)]
    [InlineData("Timer time=1", false)]
    [InlineData("UseItemCard", true)]
    [InlineData("UseItemCard minCDTime=5000 maxCDTime=5001", false)]
    [InlineData("IsTimeOut timeOut=5 lastTime=3", true)]
    [InlineData("IsTimeOut timeOut=5000 lastTime=3", false)]
    public void A_condition_holds(string task, bool holds, string moment = null) => Expect(task, holds ? "yes" : "no", moment);

    /// <summary>Where a walk ends, as seen from where it began.</summary>
    [Theory]
    [InlineData("GetAway targetActor=$near distance=90", "yes", -90, 0, 12)]
    [InlineData("CastSkillMove targetObj=$near pointCount=4 d1=400 d2=90", "yes", 90, 0, 12)]
    [InlineData("LongRangeAttackMove targetObj=$near pointCount=4 minDistanceForArcher=150 distanceForceBattle=200 distanceBattle=400 distanceEachStep=90", "yes", -90, 0, 12)]
    [InlineData("LongRangeAttackMove targetObj=$far pointCount=4 minDistanceForArcher=50 distanceForceBattle=200 distanceBattle=400 distanceEachStep=90 avoidWeight=0", "yes", 90, 0, 12)]
    [InlineData("GotoPosInRange rangeList=[{point1=[100, 100], radius=10, isCircle=true}, {point1=[600, 830], point2=[610, 840]}] timeOut=5 stopDistance=40", "yes", 5, 85, 50)]
    [InlineData("GotoPosInRange rangeList=[{point1=[100, 100], radius=10, isCircle=true}] timeOut=1 stopDistance=40", "no", -80, -80, 90)]
    [InlineData("GotoSummonPosList posLists=[[[100, 100]], [[600, 850]]] n=1 timeOut=5 stopDistance=40", "yes", 0, 100, 45)]
    [InlineData("GotoRandPosFromPosList posLists=[[[600, 850], [600, 870], [500, 750]]] n=1 pos1=[600, 850] pos2=[500, 750] timeOut=5 stopDistance=40", "yes", 0, 120, 45)]
    [InlineData("MovetoRandomPosofPlayerControl logicPos=[600, 850] patrolRange=10", "yes", 0, 100, 45)]
    [InlineData("Stop", "yes", 0, 0, 1)]
    public void A_walk_leads(string task, string answer, int x, int y, int within)
    {
        // Ticks for at most eight seconds; a walk still going on then answers "wait" and fails the
        // case. The near enemy at 100 is inside the archer's minimum of 150, so the hero backs off
        // by 90. The far one at 250 is outside his minimum of 50, and the hero moves 90 closer.
        Assert.Equal(answer, stage.Watch(task, 8));
        var way = (stage.Me.LogicPos - BotStage.Here).ToVector2;
        // The tolerance has to cover the stop distance: a walk that may stop 40 short is allowed
        // 45 or 50. The box from 600, 830 to 610, 840 has its middle at 5, 85 from the hero. The
        // walk that times out after one second is only checked for its rough direction.
        Assert.True((way - new Vec2(x, y)).Length <= within, $"ended at {way}");
    }

    /// <summary>Asked again and again; one of them counts from the last whole second.</summary>
    [Theory]
    [InlineData("Timer time=2", 2)]
    [InlineData("AIDebug time=1.5", 1.5)]
    [InlineData("StayInRangeListForSomeTime rangeLists=[[{point1=[0, 0], point2=[601, 900]}]] requiredTime=2", 2)]
    public void A_moment_comes(string task, double seconds) => Assert.InRange(stage.WaitFor(task, 10), seconds - 1, seconds + 0.1);

    [Fact]
    public void A_weak_hero_retreats_once_a_while()
    {
        Assert.Equal("no", stage.Ask("IsHPLessRetreat hpPercent=0.3"));
        Moments["weak"](stage);
        // Has to come after the arranging, which empties these ranges. The second one makes the
        // pause between two retreats five to six seconds long.
        Assert.Equal("yes", stage.Ask("SetAIParameters CDTime=[1, 2] HPLessRetreatCDTime=[5, 6]"));
        Assert.Equal("yes", stage.Ask("IsHPLessRetreat hpPercent=0.3"));
        // Nothing but the earlier yes has changed. Each question builds a new tree, so the pause
        // has to be remembered by the hero and not by the task.
        Assert.Equal("no", stage.Ask("IsHPLessRetreat hpPercent=0.3"));
        // Longer than the longest pause that can be drawn, 6 seconds.
        stage.Play(6.5);
        // Wounded anew, so that the answer doesn't depend on what the time played has done to his
        // health.
        Moments["weak"](stage);
        Assert.Equal("yes", stage.Ask("IsHPLessRetreat hpPercent=0.3"));
    }

    [Fact]
    public void Numbers_are_drawn_within_their_bounds()
    {
        var seen = new HashSet<string>();
        for (int i = 0; i < 40; i++)
            seen.Add(stage.Ask("RandomInt min=2 max=4 storeResult=$n"));
        // The upper bound is left out, so 2 to 4 gives 2 or 3. BotStage builds on this: it marks
        // success by drawing from 1 to 2, which can only be 1.
        Assert.Equal(["yes n=2", "yes n=3"], seen.Order());
        // No step is played between the two readings, so the times agree. The format has to match
        // the two decimals with which the stage writes numbers.
        Assert.Equal(FormattableString.Invariant($"yes x={(float)GameTime.time:0.##}"), stage.Ask("GetCurGameTime curGameTime=$x"));
        for (int i = 0; i < 40; i++)
            Assert.InRange(float.Parse(stage.Ask("RandomFloat min=1.7 max=3.2 storeResult=$x")["yes x=".Length..]), 1, 2.99f);
    }

    [Fact]
    public void A_random_place_lies_in_the_safe_area()
    {
        Assert.Contains("Mst_", stage.Ask("SearchRandomMonster searchedActor=$who"));
        // Runs from 590 to 610 and from 740 to 760, with the hero in the middle. Seen from him,
        // both parts of the place must therefore lie between -10 and 10.
        stage.Arena.safeAreaRange = new Box2(590, 740, 20, 20);
        // Cuts off the start of the answer and leaves two whole numbers, such as "4,-7", to be
        // checked one by one.
        string[] way = stage.Ask("SafeAreaRandomPos safeAreaRandomPos=$place")["yes place=".Length..].Split(',');
        Assert.All(way, static part => Assert.InRange(int.Parse(part), -10, 10));
    }

    [Fact]
    public void Skills_are_cast_by_what_they_do()
    {
        // The hero has no skill of this type to cast, so the task fails instead of taking another
        // one.
        Assert.Equal("no", stage.Ask("CastSkillType skillType=Mercenary targetObj=$near"));
        Assert.Equal("yes", stage.Ask("CastSkillType skillType=Buff targetObj=$near"));
        // The answer alone doesn't tell which skill was cast; the cooldown shows that it was this
        // one.
        Assert.True(stage.Me.IsSkillInCD("Torvin_Bulwark"));
        Assert.Equal("yes", stage.Ask("SpawnSkillForSelf skillName=Buff_Might"));
        // A skill spawned by name needs no place among the hero's own, but he must be its holder.
        Assert.Contains(SkillManager.skills, skill => skill.skillResId == "Buff_Might" && skill.holder == stage.Me);
    }

    [Fact]
    public void Who_hits_the_hero_is_known()
    {
        // Moved from 100 to 40 away, and striking to the left, where the hero stands.
        stage.Near.Pos = BotStage.Here + new FixVector2(40, 0);
        stage.Near.AttackManual(FixVector2.zero, new FixVector2(-1, 0));
        // The task waits for a blow, so the battle has to run along. Watch returns only the
        // answer, not who struck.
        Assert.Equal("yes", stage.Watch("WaitBeHit time=3 radius=200 curAttackActor=$who", 3));

        var first = ActorManager.GetPlayers()[0];
        first.CurHP = 10;
        // The one who asks must be an enemy of the wounded hero, and the first in the list may be
        // of either side. For a blue one the red enemy asks, otherwise the blue hero.
        var enemy = first.camp == Camp.Blue ? stage.Near : stage.Me;
        // The wounded hero has 10 health: a limit of 9 misses him and a limit of 10 includes him.
        // The radius of 5000 keeps distance out of it.
        Assert.Equal("yes who=none", stage.Ask("FindCrippleHpHero hp=9 radius=5000 crippleHpHero=$who", enemy));
        Assert.NotEqual("yes who=none", stage.Ask("FindCrippleHpHero hp=10 radius=5000 crippleHpHero=$who", enemy));
    }

    /// <summary>
    /// Shared by the tables above. The moment comes after the arranging in the constructor, which
    /// would otherwise undo it, and before the only tick that the task gets.
    /// </summary>
    private void Expect(string task, string answer, string moment)
    {
        if (moment is not null)
            Moments[moment](stage);
        // Compares the whole text, so a right answer with a wrong variable fails too, and so does
        // a task that is still waiting where an end is expected.
        Assert.Equal(answer, stage.Ask(task));
    }
}
