/*
 * Plays the arena mode without bots and checks its rules: revival, altar, healing, safe area,
 * settlement, monsters, minimap sight, the shielded base and the taunt. Each test gets a freshly
 * loaded match, changes positions or health directly, lets battle time run through match.Play or
 * PlayUntil, and then reads the state. The time played between a change and its check matters,
 * since most effects only show after some steps.
 */
using ZyQ;

namespace Game.Tests.Modes;

public sealed class ArenaTests : IDisposable
{
    private readonly TestMatch match = new TestMatch(GameModeType.MOBA, bots: false).Load();

    public void Dispose() => match.Dispose();

    private MobaGameMode Arena => (MobaGameMode)match.Root.gameMode;
    private Player Me => match.Root.mainPlayer;

    [Theory]
    [InlineData(0, 5)]
    [InlineData(2, 3)]
    [InlineData(5, 0)]
    public void A_dead_hero_comes_back_where_he_started(int reduces, int wait)
    {
        Me.reliveReduces = reduces;
        Me.CurHP = 0;
        // Stops 0.3 seconds short of the revival, when the hero must still be dead, and the 0.5
        // below carries him past it. With 5 reductions the wait is 0, this is negative, and only
        // the 0.5 is played.
        double seconds = wait - 0.3;
        if (seconds > 0)
        {
            match.Play(seconds);
            Assert.True(Me.IsDead);
        }
        match.Play(0.5);
        Assert.True(Me.IsAlive && Me.IsLogicCollisionEnable());
        Assert.Equal(Me.spawnPoint.X, Me.LogicPos.ToVector2.X, 1f);
        // The reductions shorten the wait but leave the stored time at 5.
        Assert.Equal(5, Arena.playerReliveTimes[Me]);
    }

    [Fact]
    public void The_altar_opens_strikes_back_falls_and_opens_again()
    {
        var altar = Arena.altarActor;
        bool LooksAsleep() => altar.Get<SpriteRenderer>().Sprite == altar.asleep;
        match.Play(0.2);
        Assert.True(LooksAsleep());
        Assert.False(Arena.IsAltarOpen());
        Assert.True(match.PlayUntil(altar.IsOpen, 70));
        // Fifteen steps make a counted second, and the last count comes a step before the opening.
        Assert.Equal(60 * 15 + 2, match.Steps);

        // Standing 60 away from the open altar for six seconds costs the hero nothing; it strikes
        // only after he has hit it.
        Me.Pos = altar.LogicPos + new FixVector2(60, 0);
        match.Play(6);
        Assert.False(LooksAsleep());
        Assert.True(Me.IsFullHP);
        altar.DecreaseHP(Me, 100, AttackType.Skill);
        Assert.False(altar.isSearchRange);
        match.Play(2);
        Assert.False(Me.IsFullHP);

        // Starts as null, so the comparison with false also proves that the event was raised, and
        // at once, as no step is played in between.
        object held = null;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_HOLD_ALTAR, args => held = args[0]);
        altar.CurHP = 0;
        Assert.Equal(false, held);
        Me.Pos = new FixVector2(300, 750);
        // The altar is still shut after 100 seconds and open 8 later, so its return falls between
        // the two.
        match.Play(100);
        Assert.False(altar.IsOpen());
        Assert.True(LooksAsleep());
        match.Play(8);
        Assert.True(altar.IsOpen() && altar.IsFullHP);
    }

    [Fact]
    public void Wounds_close_only_after_a_while_without_harm()
    {
        // Away from the fountain, which heals at once.
        Me.Pos = new FixVector2(300, 750);
        match.Play(1);
        Me.CurHP = 100;
        // Health was set without a blow, so the healing pause is started by hand. It outlasts the
        // first five seconds and is over within nine.
        Me.BreakAutoRecoverHP();
        match.Play(5);
        Assert.Equal(100, Me.hp);
        match.Play(4);
        Assert.True(Me.hp > 100);
    }

    [Fact]
    public void A_random_place_is_walkable_even_without_bounds()
    {
        for (int i = 0; i < 20; i++)
            Assert.True(NavMap.CurrentMap.IsValid(Arena.RandomSafeAreaPos()));
        // No bounds are set yet, so even a point a billion units out counts as inside and nothing
        // overlaps the poison.
        Assert.True(Arena.InSafeArea(-1e9f, 1e9f));
        Assert.False(Arena.InOverlapsPosionArea(0, 0, 100));
        Arena.safeAreaRange = new Box2(100, 100, 50, 50);
        // The box runs from 100 to 150, so its edges are 20 and 30 away from 120, and a radius of
        // 31 crosses them. An empty box means no bounds again.
        Assert.True(Arena.InOverlapsPosionArea(120, 120, 31));
        Arena.safeAreaRange = default;
        Assert.False(Arena.InOverlapsPosionArea(120, 120, 31));
    }

    [Fact]
    public void The_servers_result_holds_for_all_who_played()
    {
        var result = new game.BattleInfo { winId = 1, time = 75, team1Diamonds = 3, team2Diamonds = 9 };
        int icon = DataManager.GameData.SingleHonorConfig.First(row => row.SingleHonor == SingleHonor.MostHero).HonorIconId;
        var member = new game.BattleMember { userId = Me.userID, kill = 4, score = "7.5" };
        member.honors.Add(icon);
        // The hero is put into team 2 while team 1 wins, hence the defeat, and 9 diamonds as his
        // own score against 3.
        result.team2.Add(member);
        GameLogicProcess.gameOverNtf = new game.GameOverNtf { battleResult = new game.GameOverReq { binfo = result } };
        Arena.SetBattleSettleInfoFromServer();
        Assert.Equal(RoundResult.Lose, match.Root.roundResult);
        Assert.Equal((9, 3), (BettleField.GetIntValue((int)StatField.MyScore), BettleField.GetIntValue((int)StatField.EnemyScore)));
        Assert.Equal("1:15", BettleField.GetStrValue((int)StatField.BettleCD));
        Assert.Equal(4, BettleField.GetIntValue(Me.Object, (int)StatField.KillCount));
        Assert.True(BettleField.GetBoolValue(Me.Object, (int)StatField.MostHero));
        Assert.False(BettleField.GetBoolValue(Me.Object, (int)StatField.MostKill));

        // The second call must not write the members' figures again: the count stays at 4 although
        // the message now says 9.
        member.kill = 9;
        Arena.SetBattleSettleInfoFromServer();
        Assert.Equal(4, BettleField.GetIntValue(Me.Object, (int)StatField.KillCount));
    }

    [Fact]
    public void A_monster_answers_a_hit_and_goes_home_when_drawn_too_far()
    {
        Assert.True(match.PlayUntil(() => ActorManager.GetWildMonsters().Count > 0, 40));
        var monster = ActorManager.GetWildMonsters()[0];
        var home = monster.LogicPos;
        // Being 35 away is not enough to provoke the monster: for two seconds it neither moves nor
        // strikes.
        Me.Pos = home + new FixVector2(35, 0);
        match.Play(2);
        Assert.Equal(home, monster.LogicPos);
        Assert.True(Me.IsFullHP);

        Me.AttackManual(FixVector2.zero, new FixVector2(-1, 0));
        match.Play(4);
        Assert.False(monster.IsFullHP);
        Assert.False(Me.IsFullHP);
        // Drawn this far, the monster must give up the chase. Eight seconds later it has to be
        // within 15 of its home.
        Me.Pos = home + new FixVector2(600, 300);
        match.Play(8);
        Assert.InRange((float)(monster.LogicPos - home).magnitude, 0, 15);
    }

    [Fact]
    public void A_helper_sees_for_the_minimap_of_his_side()
    {
        var guard = ActorManager.GetDefenseTowers(Me.camp, true)[0];
        var troll = ActorManager.SpawnNPC("Npc_Troll", Me, guard.LogicPos + new FixVector2(60, 0));
        Assert.True(Arena.IsEnmeyMiniMapVisible([], Arena.blueNpcs, [], guard));
        // Only the troll gave sight of the guard, as the other two lists are empty. Once it stands
        // with the hero, the guard vanishes from the minimap.
        troll.LogicPos = Me.LogicPos;
        Assert.False(Arena.IsEnmeyMiniMapVisible([], Arena.blueNpcs, [], guard));
    }

    [Fact]
    public void The_base_is_shielded_until_its_guards_have_fallen()
    {
        match.Play(1);
        var enemyBase = match.Root.GetTower(Me.camp, false);
        // Works on a copy, since the guards fall inside the loop. The base is hit before each
        // fall, so the shield must hold even with a single guard left.
        foreach (var guard in ActorManager.GetDefenseTowers(Me.camp, true).ToArray())
        {
            enemyBase.DecreaseHP(Me, 100, AttackType.Skill);
            match.Play(0.2);
            Assert.True(enemyBase.IsFullHP);
            guard.DecreaseHP(Me, guard.hp, AttackType.Skill);
            match.Play(0.5);
            Assert.True(guard.IsDead);
        }
        match.Play(2);
        enemyBase.DecreaseHP(Me, 100, AttackType.Skill);
        Assert.False(enemyBase.IsFullHP);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_taunted_hero_strikes_again_and_again(bool isWalkHeld)
    {
        var guard = ActorManager.GetTowers().First(tower => tower is Defender && tower.camp != Me.camp);
        Me.LockBlood = true;
        Me.Pos = guard.LogicPos - new FixVector2(50, 0);
        match.Play(0.5);
        if (isWalkHeld)
            Me.pendingMoveDir = new FixVector2(-1, 0);
        // The taunt is renewed in up to 60 steps, four seconds. Fewer than 4 strikes would mean
        // that renewing it cuts them off, more than 20 that it sets them off too often. Strikes of
        // others aren't counted.
        int strikes = 0;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, args => strikes += args[0] == Me ? 1 : 0);
        for (int i = 0; i < 60; i++)
        {
            // As the buff does at each of its steps.
            if (Me.fsm.CanChangeState(HeroState.Scoff))
                Me.fsm.ChangeState(HeroState.Scoff, [guard]);
            match.Play(1 / 15.0);
        }
        Assert.InRange(strikes, 4, 20);
    }

    [Fact]
    public void A_pusher_hurts_guards_and_once_they_have_fallen_the_base()
    {
        var stronghold = match.Root.GetEnemyTower();
        // False sorts before true, so the stronghold comes last, when the guards that shield it
        // have fallen.
        var enemies = ActorManager.GetTowers().Where(tower => tower.camp == stronghold.camp).OrderBy(tower => tower == stronghold).ToArray();
        Assert.Equal(3, enemies.Length);
        foreach (var enemy in enemies)
        {
            var troll = ActorManager.SpawnNPC("Npc_Troll", Me, enemy.LogicPos - new FixVector2(60, 0));
            troll.LockBlood = true;
            Assert.True(match.PlayUntil(() => !enemy.IsFullHP, 10), $"it does nothing to {enemy.resId}");
            // Both are removed before the next round, and the second played lets the fall take
            // effect before another target is tried.
            troll.CurHP = enemy.CurHP = 0;
            match.Play(1);
        }
    }
}
