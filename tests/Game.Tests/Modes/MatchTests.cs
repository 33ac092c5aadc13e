using Game.Tests.UI;
using ZyQ;

namespace Game.Tests.Modes;

/// <summary>Each mode from loading to settlement, with the game's own content.</summary>
public sealed class MatchTests
{
    [Fact]
    public void An_arena_match_is_won_at_the_enemys_base()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var arena = (MobaGameMode)match.Root.gameMode;
        Assert.Equal((3, 3), (arena.bluePlayers.Count, arena.redPlayers.Count));
        Assert.Equal(7, ActorManager.GetTowers().Count);
        Assert.NotNull(arena.altarActor);
        match.Play(40);
        Assert.Equal(6, ActorManager.GetWildMonsters().Count);

        foreach (var guard in ActorManager.GetDefenseTowers(Camp.Red, false).ToArray())
        {
            Assert.False(match.Root.IsOverTime);
            guard.CurHP = 0;
            match.Play(0.2);
        }
        Assert.True(match.Root.IsOverTime);
        match.Root.redTower.CurHP = 0;
        match.ExpectSettlement(RoundResult.Win, 5);
        Assert.Equal(match.Root.redTower.LogicPos.ToVector2.X, arena.curCameraMovePos.X, 30f);
        match.Leave();
    }

    [Fact]
    public void The_last_in_the_dungeon_wins()
    {
        using var match = new TestMatch(GameModeType.Dungeon).Load();
        var dungeon = (DungeonBattleGameMode)match.Root.gameMode;
        Assert.Equal(10, dungeon.battlePlayers.Select(player => player.camp).Distinct().Count());
        match.Play(50);
        Assert.Equal(4, ActorManager.GetWildMonsters().Count);
        Assert.True(dungeon.safeAreaRange.Width is > 2000 and < 2400);

        foreach (var player in dungeon.battlePlayers.Where(player => !player.IsMe()).ToArray())
        {
            player.CurHP = 0;
            match.Play(0.5);
            Assert.True(player.IsGhost());
            player.CurHP = 0;
            match.Play(0.5);
        }
        match.ExpectSettlement(RoundResult.Win, 5);
        Assert.Equal(1, BettleField.GetIntValue((int)StatField.DungeonRank));
        Assert.True(dungeon.Show);
        match.Leave();
    }

    [Fact]
    public void Teams_of_the_abyss_begin_apart()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: Battlefields.TeamSize).Load();
        var players = ActorManager.GetPlayers();
        foreach (var player in players)
        {
            var nearest = players.Where(other => other != player).MinBy(other => (other.LogicPos.ToVector2 - player.LogicPos.ToVector2).Length);
            Assert.Equal(player.camp, nearest.camp);
        }
        match.Leave();
    }

    [Theory]
    [InlineData(GameModeType.MOBA)]
    [InlineData(GameModeType.ForceRite)]
    [InlineData(GameModeType.AbysmDungeon)]
    public void Who_goes_home_finds_his_wolves_there(GameModeType mode)
    {
        using var match = new TestMatch(mode, bots: false, red: true, hero: "Hero_Oduro").Load();
        var me = match.Root.mainPlayer;
        me.Pos = CommonHelper.FindMapValidPos(Map.CurrentMap.Center);
        match.Play(0.2);
        var wolves = new[] { ActorManager.SpawnNPC("Npc_Wolf", me), ActorManager.SpawnNPC("Npc_Wolf", me) };
        Assert.True(me.GoHome());
        Assert.True(match.PlayUntil(() => FixVector2.Distance(me.LogicPos, (FixVector2)me.spawnPoint) < 5, 10));
        Assert.All(wolves, wolf => Assert.InRange((float)FixVector2.Distance(wolf.LogicPos, me.LogicPos), 0, 300));
    }

    [Fact]
    public void Who_comes_back_into_a_battle_doesnt_see_all_its_deaths_at_once()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var fallen = ((MobaGameMode)match.Root.gameMode).redPlayers;
        int Seen() => ObjectPool.mainPool.GetPrefabPool("FX_Fallen_Enemy")._spawned.Count;
        GameLogicProcess.IsFillUpFrame = true;
        fallen[0].CurHP = 0;
        GameLogicProcess.IsFillUpFrame = false;
        Assert.Equal(0, Seen());
        fallen[1].CurHP = 0;
        Assert.Equal(1, Seen());
    }

    [Fact]
    public void The_abyss_ends_with_its_time()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: 2, shows: true).Load();
        var abyss = (AbysmDungeonGameMode)match.Root.gameMode;
        Assert.Equal(8, abyss.battlePlayers.Count);
        match.Play(60);
        Assert.True(abyss.IsAltarOpen());
        abyss.AddPlayerForce(match.Root.mainPlayer, 100);
        abyss.AddPlayerForce(abyss.redPlayers[0], 200);
        abyss.curAbysmDungeonBattleTime = 3;
        Assert.True(match.PlayUntil(() => abyss.Show, 10));
        match.Play(0.5);
        Assert.Equal(string.Format(Lang.Text(124), 2), UIManager.Ins.Object.Child("Screens/Place/Sign/Title").Read());
        match.ExpectSettlement(RoundResult.Second, 5);
        Assert.Equal(2, BettleField.GetIntValue((int)StatField.DungeonRank));
        match.Leave();
    }

    [Fact]
    public void The_force_rite_is_won_by_who_leads_long_enough()
    {
        using var match = new TestMatch(GameModeType.ForceRite).Load();
        var rite = (ForceRiteGameMode)match.Root.gameMode;
        match.Play(20);
        Assert.NotEmpty(rite.forces);
        rite.AddPlayerForce(rite.redPlayers[0], DataManager.Constant.Fr__WinMineral);
        Assert.True(rite.IsWinCountDown(Camp.Red));
        match.Play(DataManager.Constant.Fr__Count - 1);
        Assert.True(match.Root.isRoundProcessing);
        match.ExpectSettlement(RoundResult.Lose, 9);
        match.Leave();
    }

    /// <summary>Bots play for everybody, the local hero included.</summary>
    [Theory]
    [InlineData(GameModeType.MOBA, 1)]
    [InlineData(GameModeType.Dungeon, 2)]
    [InlineData(GameModeType.AbysmDungeon, 3)]
    [InlineData(GameModeType.ForceRite, 4)]
    public void Bots_play_to_the_settlement_by_themselves(GameModeType mode, int seed)
    {
        using var match = new TestMatch(mode, seed, playersPerCamp: 2, play: true).Load();
        Assert.True(match.PlayUntil(() => ((BattleGameMode)match.Root.gameMode).hasShowBattleSettle, 1500));
        Assert.Contains(ActorManager.GetPlayers(), player => BettleField.GetIntValue(player.Object, (int)StatField.KillCount) > 0);
        match.Leave();
    }

    [Fact]
    public void An_arena_ends_though_everybody_is_away()
    {
        using var match = new TestMatch(GameModeType.MOBA, play: true).Load();
        foreach (var player in ActorManager.GetPlayers())
        {
            match.Root.RemoveAIComponent(player);
            match.Root.AddAIComponent(player, GameManager.managedAIAsset).Enabled = true;
        }
        Assert.True(match.PlayUntil(() => !match.Root.isRoundProcessing, 1500));
    }

    [Theory]
    [InlineData(GameModeType.MOBA, false)]
    [InlineData(GameModeType.MOBA, true)]
    [InlineData(GameModeType.ForceRite, true)]
    public void Good_bots_beat_weak_ones_on_either_side(GameModeType mode, bool red)
    {
        int won = 0;
        for (int seed = 1; seed <= 3; seed++)
        {
            using var match = new TestMatch(mode, seed, play: true, level: AIDifficultyLevel.Novice, red: red).Load();
            match.PlayUntil(() => !match.Root.isRoundProcessing, 1500);
            won += !match.Root.isRoundProcessing && match.Root.roundResult == RoundResult.Win ? 1 : 0;
        }
        Assert.True(won >= 2, $"won {won} of 3");
    }
}
