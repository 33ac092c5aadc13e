namespace Server;

/// <summary>A family that gives every new player something.</summary>
internal interface IAtCreation
{
    void Create(Player player);
}

/// <summary>A family that cares who is there. Both are told to others behind the player's own notices.</summary>
internal interface IPresence
{
    void Enter(Player player);

    /// <summary>His line is gone already.</summary>
    void Leave(Player player);
}

/// <summary>A family that begins anew each day.</summary>
internal interface IDaily
{
    /// <summary>Once a day for each player: at midnight if he is there, else before his next login.</summary>
    void BeginDay(Player player);
}

internal interface IEverySecond
{
    void Pass();
}

/// <summary>A family that has something to say on a player's card.</summary>
internal interface IOnCard
{
    void Describe(Player player, PlayerCard card);
}

/// <summary>A family that has something to tell to whoever opens a player's card.</summary>
internal interface IOnUserLog
{
    void Describe(Player asker, Player player, game.UserLog log);
}

/// <summary>A family that counts battles, or pays for them. Gains that it gives reach the player together with his gold.</summary>
internal interface IAfterBattle
{
    void AfterBattle(Player player, BattleRecord record);
}

/// <summary>For what has to flow: called each time the server looks at its lines.</summary>
internal interface IEveryMoment
{
    void Pass(double seconds);
}
