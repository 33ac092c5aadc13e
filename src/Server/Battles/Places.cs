namespace Server;

/// <summary>Places of the abyss. Its clients leave them to the server.</summary>
internal static class Places
{
    /// <summary>Teams with equal totals share the lowest place of their tie.</summary>
    public static void Fill(game.BattleInfo info)
    {
        int[] diamonds = [info.team1Diamonds, info.team2Diamonds, info.team3Diamonds, info.team4Diamonds];
        List<game.BattleMember>[] teams = [info.team1, info.team2, info.team3, info.team4];
        for (int i = 0; i < teams.Length; i++)
        {
            int place = diamonds.Count(other => other >= diamonds[i]);
            foreach (var member in teams[i])
                member.rank = place;
        }
    }
}
