namespace ZyQ;

/// <summary>The force that heroes carry, as the force rite and the abyss keep books of it.</summary>
internal static class CarriedForce
{
    /// <summary>The dead gain none.</summary>
    public static void Add(Player player, int force)
    {
        if (player.Alive() is not { IsAlive: true })
            return;
        player.Force += force;
        BettleField.StatAddValue(player.Object, (int)StatField.AddForceCount, force);
    }

    public static void Remove(Player player, int force)
    {
        player.Force -= force;
        BettleField.StatSetValue(player.Object, (int)StatField.AddForceCount, player.Force);
    }

    /// <summary>Whether the camp's total is another than before.</summary>
    public static bool Sum(List<Player> players, ref int total)
    {
        int former = total;
        total = 0;
        for (int i = 0; i < players.Count; i++)
            total += players[i].Force;
        return total != former;
    }
}
