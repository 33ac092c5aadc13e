using Game.Tests.Data;
using ZyQ;

namespace Game.Tests.Modes;

/// <summary>Who takes part in practice, and under which names.</summary>
public sealed class RosterTests
{
    [Theory]
    [InlineData(GameModeType.MOBA, 2, "100000 100001 | 99998 99999")]
    [InlineData(GameModeType.ForceRite, 1, "100001 | 100000")]
    [InlineData(GameModeType.AbysmDungeon, 2, "100000 100001 | 99998 99999 | 99996 99997 | 99994 99995")]
    public void Bots_count_down_below_the_people(GameModeType mode, int playersPerCamp, string expected)
    {
        using var match = new TestMatch(mode, playersPerCamp: playersPerCamp).Load();
        var camps = ActorManager.GetPlayers().GroupBy(player => player.camp).OrderBy(camp => camp.Key)
            .Select(camp => string.Join(' ', camp.Select(player => player.userID).Order()));
        Assert.Equal(expected, string.Join(" | ", camps));
    }

    [Fact]
    public void The_same_seed_gives_the_same_match()
    {
        Assert.Equal(Describe(5), Describe(5));
        Assert.NotEqual(Describe(5), Describe(6));
    }

    [Fact]
    public void Names_are_used_once_and_never_run_out()
    {
        TestTables.Use();
        var names = new RandomPlayerName();
        int rows = names.nameLib.Count;
        var all = Enumerable.Range(0, rows).Select(_ => names.Name()).ToList();
        Assert.Empty(names.nameLib);
        Assert.Equal(rows, all.Distinct().Count());

        var second = new RandomPlayerName();
        foreach (string name in all)
            second.AddExcludeName(name);
        Assert.DoesNotContain(second.Name(), all);
        DataManager.Reset();
        Lang.Reset();
    }

    private static string Describe(int seed)
    {
        using var match = new TestMatch(GameModeType.MOBA, seed).Load();
        match.Play(5);
        return string.Join('\n', ActorManager.GetPlayers().Select(player => $"{player.roleName} {player.heroId} {player.spawnPoint} {player.LogicPos}"));
    }
}
