using ZyQ;

namespace Game.Tests.Modes;

public sealed class DungeonTests : IDisposable
{
    private readonly TestMatch match = new TestMatch(GameModeType.Dungeon, shows: true).Load();

    public void Dispose() => match.Dispose();

    private DungeonBattleGameMode Dungeon => (DungeonBattleGameMode)match.Root.gameMode;
    private Player Other => Dungeon.battlePlayers.First(player => !player.IsMe());

    [Fact]
    public void A_ghost_comes_back_when_its_time_is_up_and_can_become_one_again()
    {
        var player = Other;
        player.GrowPropertyCount = 3;
        int grows = Dungeon.grows.Count;
        for (int life = 0; life < 2; life++)
        {
            player.CurHP = 0;
            match.Play(1);
            Assert.True(player.IsGhost() && player.IsAlive);
            Assert.NotNull(player.BoneAnim.Current);
            match.Play(Dungeon.ghostData.AnimalTime - 2);
            Assert.True(player.Goto(match.Root.mainPlayer.LogicPos));
            match.Play(2);
            Assert.False(player.IsGhost());
            Assert.True(player.IsIdle());
            Assert.True(player.IsAlive);
            Assert.Equal(0, player.GrowPropertyCount);
        }
        Assert.Equal(grows, Dungeon.grows.Count);
        Assert.Equal(10, Dungeon.allLifeAmount);
    }

    [Fact]
    public void Who_masks_himself_looks_like_one_who_has_a_heros_body()
    {
        var me = match.Root.mainPlayer;
        foreach (var player in Dungeon.battlePlayers.Where(player => !player.IsMe()).Skip(1).ToArray())
            player.CurHP = 0;
        match.Play(1);
        for (int i = 0; i < 5; i++)
        {
            var mask = me.ApplyBuff(new BuffSpyEntity { cancelType = BuffCancelType.BCT_Duration, duration = 9 }, null);
            Assert.True(me.IsDisguised);
            me.RemoveBuff(mask);
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(50, 3)]
    public void Who_dies_as_a_ghost_is_out_and_leaves_what_he_grew(int carried, int dropped)
    {
        var player = Other;
        int grows = Dungeon.grows.Count;
        player.CurHP = 0;
        match.Play(1);
        player.GrowPropertyCount = carried;
        player.CurHP = 0;
        match.Play(0.2);
        Assert.Equal(grows + dropped, Dungeon.grows.Count);
        Assert.DoesNotContain(player, Dungeon.battlePlayers);
        Assert.Equal(9, BettleField.GetIntValue((int)StatField.DungeonAllAlive));
    }

    [Fact]
    public void The_poison_hurts_outside_of_the_safe_area_only()
    {
        match.PlayUntil(() => Dungeon.posionCircle.Alive() is not null, 50);
        Dungeon.posionCircle.curSafeRange = new Vec2(900, 900);
        var (inside, outside) = (match.Root.mainPlayer, Other);
        inside.Pos = new FixVector2(900, 900);
        outside.Pos = new FixVector2(700, 1200);
        match.Play(3);
        Assert.True(inside.IsFullHP);
        Assert.False(outside.IsFullHP);
        Assert.True(Dungeon.InSafeArea(900, 900) && !Dungeon.InSafeArea(700, 1200));
    }

    [Fact]
    public void Who_is_left_alone_is_first_and_the_others_stand_below_in_the_order_of_their_ends()
    {
        var fallen = Dungeon.battlePlayers.Where(static player => !player.IsMe()).ToList();
        foreach (var player in fallen)
        {
            Assert.Null(Dungeon.EndOf(player.userID));
            Fell(player);
        }
        var results = BattleResult.Collect(hasTeams: false);
        Assert.Equal(Enumerable.Range(1, 10), results.Select(static result => result.Place));
        Assert.True(results[0].IsMe && results[0].Lasted is null);
        Assert.Equal(fallen.AsEnumerable().Reverse().Select(static player => player.roleName), results.Skip(1).Select(static result => result.Player.matchUserInfo.roleName));
        Assert.All(results.Skip(1), static result => Assert.Matches("^0:[0-9]{2}$", result.Lasted));
    }

    [Fact]
    public void A_player_hears_that_it_was_the_poison()
    {
        match.PlayUntil(() => Dungeon.posionCircle.Alive() is not null, 50);
        Dungeon.posionCircle.curSafeRange = default;
        var me = match.Root.mainPlayer;
        me.CurHP = 0;
        match.Play(1);
        me.CurHP = 1;
        match.Play(2);
        Assert.False(match.Root.isRoundProcessing);
        Assert.Contains(Lang.Text(187), UIBattle.Ins.Killer);
    }

    private void Fell(Player player)
    {
        player.CurHP = 0;
        match.Play(1);
        player.CurHP = 0;
        match.Play(0.2);
    }

    [Fact]
    public void The_others_fight_on_behind_a_defeat()
    {
        var me = match.Root.mainPlayer;
        me.CurHP = 0;
        match.Play(1);
        me.CurHP = 0;
        match.Play(0.5);
        Assert.Equal(10, BettleField.GetIntValue((int)StatField.DungeonRank));
        int steps = match.Steps;
        match.Play(2);
        Assert.True(match.Steps > steps + 20);
        match.ExpectSettlement(RoundResult.Lose, 5);
    }
}
