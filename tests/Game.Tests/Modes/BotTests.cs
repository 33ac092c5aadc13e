using ZyQ;

namespace Game.Tests.Modes;

/// <summary>What bots choose, asked of a hero who stands in a real match.</summary>
public sealed class BotTests
{
    [Theory]
    [InlineData("having=[Control] without=[ATK]", "Torvin_Palisade")]
    [InlineData("having=[Buff]", "Torvin_Bulwark")]
    [InlineData("having=[Move, Buff] without=[Buff]", "Torvin_Charge")]
    [InlineData("having=[Mercenary]", "")]
    public void A_skill_is_chosen_by_what_it_does(string wanted, string skill)
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var me = match.Root.mainPlayer;
        me.CurMP = me.curMaxMP;
        var tree = Think(me, $"SelectSkill selectSkillType=Random targetObj=$who skillName=$skill {wanted}", me.Object);
        Assert.Equal(skill, tree.Variable<string>("skill").Value);
    }

    [Fact]
    public void Help_goes_to_the_weakest_friend_who_needs_it()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var me = match.Root.mainPlayer;
        var friend = ActorManager.GetPlayers().First(player => player.camp == me.camp && player != me);
        const string search = "SearchWeakAlly radius=5000 hpPercent=0.7 ally=$who";
        Assert.Null(Think(me, search, null).Variable<SceneObject>("who").Value);
        me.CurHP = me.curMaxHP / 2;
        friend.CurHP = friend.curMaxHP / 3;
        Assert.Same(friend.Object, Think(me, search, null).Variable<SceneObject>("who").Value);
        friend.CurHP = 0;
        Assert.Same(me.Object, Think(me, search, null).Variable<SceneObject>("who").Value);
    }

    [Fact]
    public void A_bot_plays_for_who_is_away_and_stops_where_he_comes_back()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        match.Root.isPracticeMode = false;
        GameManager.managedAIAsset = DataManager.Constant.AI_Managed[1];
        var me = match.Root.mainPlayer;
        match.Play(DataManager.Constant.AI_ManagerTriggerTime - 0.5);
        Assert.True(me.IsIdle() && !me.hasAIComp);
        Assert.True(match.PlayUntil(me.IsPathFinding, 5));

        GameLogicProcess.UseEmoji("Emoji_Cry");
        match.Play(0.2);
        Assert.False(me.hasAIComp);
        var place = me.LogicPos;
        match.Play(2);
        Assert.Equal(place, me.LogicPos);
    }

    [Fact]
    public void Who_is_away_stands_by_his_base_once_its_guards_have_fallen()
    {
        using var match = new TestMatch(GameModeType.MOBA, bots: false).Load();
        match.Root.isPracticeMode = false;
        GameManager.managedAIAsset = DataManager.Constant.AI_Managed[1];
        var me = match.Root.mainPlayer;
        foreach (var guard in ActorManager.GetDefenseTowers(me.camp, false))
            guard.CurHP = 0;
        me.Pos = new FixVector2(1050, 750);
        match.Play(DataManager.Constant.AI_ManagerTriggerTime + 15);
        Assert.True((me.LogicPos - match.Root.GetMyTower().LogicPos).magnitude < 150);
        Assert.True(me.IsIdle());
    }

    [Fact]
    public void A_learner_in_the_abyss_doesnt_stand_there_to_be_shot()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: 1).Load();
        var me = match.Root.mainPlayer;
        var bot = ActorManager.GetPlayers().First(player => player != me);
        me.Pos = new FixVector2(1980, 700);
        bot.Pos = new FixVector2(1985, 511);
        bot.CurHP = bot.curMaxHP * 2 / 5;
        match.Root.AddAIComponent(bot, "AI_Abyss_Novice").Enabled = true;
        Assert.True(match.PlayUntil(() => (me.LogicPos - bot.LogicPos).magnitude > 240, 8));
    }

    [Fact]
    public void A_wounded_bot_hides_neither_from_the_Maw_nor_from_the_beast_that_it_fights()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: 1, bots: false, play: true).Load();
        var me = match.Root.mainPlayer;
        var boss = ((AbysmDungeonGameMode)match.Root.gameMode).altarActor;
        Assert.True(match.PlayUntil(boss.IsOpen, 60));
        me.Pos = boss.LogicPos + new FixVector2(0, 200);
        me.CurHP = me.curMaxHP * 2 / 5;
        match.Play(5);
        Assert.True((me.LogicPos - boss.LogicPos).magnitude > (Fix64)boss.searchRange);

        var beast = ActorManager.GetWildMonsters().First(monster => monster.IsAlive);
        me.Pos = beast.LogicPos + new FixVector2(60, 0);
        me.CurHP = me.curMaxHP * 2 / 5;
        beast.DecreaseHP(me, 50, AttackType.Skill);
        int left = beast.hp;
        match.Play(4);
        Assert.True(beast.hp < left);
    }

    [Fact]
    public void A_bot_vanishes_to_get_away_and_not_before_its_next_blow()
    {
        using var match = new TestMatch(GameModeType.MOBA, playersPerCamp: 1, play: true, hero: "Hero_Vesk").Load();
        var me = match.Root.mainPlayer;
        var foe = ActorManager.GetPlayers().First(player => player != me);
        (me.Pos, foe.Pos) = (new FixVector2(1050, 750), new FixVector2(1110, 750));
        me.CurHP = me.curMaxHP / 4;
        Assert.True(match.PlayUntil(() => me.HasInvisibleBuff, 3));
        match.Play(2);
        Assert.True(me.HasInvisibleBuff);
    }

    /// <summary>Close behind a wall, out of a gap that is too narrow for paths, and out of a long strip of that kind.</summary>
    [Theory]
    [InlineData(GameModeType.ForceRite, 1613, 935, 1496, 977.7f)]
    [InlineData(GameModeType.MOBA, 1005, 524, 1005, 686)]
    [InlineData(GameModeType.MOBA, 259, 1427, 500, 1110)]
    public void A_place_is_reached(GameModeType mode, int fromX, int fromY, float x, float y)
    {
        using var match = new TestMatch(mode, bots: false).Load();
        var me = match.Root.mainPlayer;
        me.Pos = new FixVector2(fromX, fromY);
        var goal = new Vec2(x, y);
        var tree = Think(me, FormattableString.Invariant($"GoToPos targetPosition=[{x}, {y}]"), null);
        Assert.True(match.PlayUntil(() =>
        {
            tree.TickOnce();
            return (me.LogicPos.ToVector2 - goal).Length < 25;
        }, 9));
    }

    [Fact]
    public void A_way_out_leads_from_the_enemy_and_not_into_the_poison()
    {
        using var match = new TestMatch(GameModeType.Dungeon).Load();
        var me = match.Root.mainPlayer;
        var foe = ActorManager.GetPlayers().First(player => player != me);
        (me.Pos, foe.Pos) = (new FixVector2(1200, 1010), new FixVector2(1280, 1010));
        Vec2 Escape(Box2 safe)
        {
            match.Root.gameMode.safeAreaRange = safe;
            var tree = Think(me, "GetRetreatTarget targetType=Self pointCount=12 d1=360 d2=60 enemyRange=1000 enemyWeight=1 isWayOut=true escapePos=$place", null);
            return tree.Variable<Vec2>("place").Value;
        }
        Assert.InRange(Escape(new Box2(0, 0, 2400, 2400)).X, 1139, 1141);
        Assert.InRange(Escape(new Box2(1160, 0, 80, 2400)).X, 1160, 1200);
        Assert.Equal(default, Escape(new Box2(1190, 1000, 20, 20)));
    }

    [Fact]
    public void The_nearest_find_is_one_outside_the_poison()
    {
        using var match = new TestMatch(GameModeType.Dungeon, bots: false).Load();
        var me = match.Root.mainPlayer;
        me.Pos = new FixVector2(1200, 1010);
        foreach (int x in new[] { 1260, 1100 })
            SkillManager.SpawnSkill("Item_Rush", Camp.Yellow, new FixVector2(x, 1010), FixVector2.zero, ActorManager.mapActor, delayTime: 0);
        match.Play(0.6);
        match.Root.gameMode.safeAreaRange = new Box2(0, 0, 1240, 2400);
        var tree = Think(me, "DestinationInRange targetType=SkillCard range=400 targetPosition=$place", null);
        Assert.Equal(new Vec2(1100, 1010), tree.Variable<Vec2>("place").Value);
    }

    [Fact]
    public void A_bot_believes_a_disguise_until_its_wearer_strikes()
    {
        using var match = new TestMatch(GameModeType.MOBA, playersPerCamp: 1, play: true).Load();
        var me = match.Root.mainPlayer;
        var foe = ActorManager.GetPlayers().First(player => player != me);
        match.Root.RemoveAIComponent(me);
        (me.Pos, foe.Pos) = (new FixVector2(1050, 750), new FixVector2(1150, 750));
        me.AddSkillCard("Card_Masquerade", null);
        Assert.True(BotFight.PlayCard(me, "Card_Masquerade", FixVector2.zero));
        match.Play(4);
        Assert.True(me.IsDisguised);
        foe.Pos = me.LogicPos + new FixVector2(60, 0);
        me.AttackManual(FixVector2.zero, new FixVector2(1, 0));
        Assert.True(match.PlayUntil(() => me.CurHP < me.curMaxHP, 4));
    }

    private static TreeRunner Think(Player hero, string task, SceneObject who)
    {
        var runner = hero.Object.Add<TreeRunner>(enabled: false);
        runner.Tree = TreeDef.Build(TreeText.Parse($"tree Bot\n  var who : sceneObject\n  var skill : text\n  var place : vec2\n  {task}", "Bot"));
        runner.Enabled = true;
        runner.Variable<SceneObject>("who").Value = who;
        runner.TickOnce();
        return runner;
    }
}
