namespace ZyQ;

/// <summary>The way into a battle on this machine, for the menu, the benchmark and the tests.</summary>
public static class LocalBattle
{
    /// <summary>
    /// Starts a practice round; loading goes on over the next drawn frames, and the round runs once
    /// <see cref="IsRunning"/> says so. The same seed gives the same bots and the same chances. 0 draws a fresh seed.
    /// False while another battle's source is connected.
    /// </summary>
    public static bool Start(GameModeType mode, int heroId, AIDifficultyLevel difficulty, int seed = 0)
    {
        if (!GameLogicProcess.CanStart)
            return false;
        var root = GameManager.Ins;
        if (DataManager.GameData.GetHeroInfoById(heroId) is { } hero)
            root.spawnPlayerID = hero.ResId;
        // No network lies in between: nothing is gained by holding frames or commands back.
        GameLogicProcess.cacheframe = 0;
        root.immediatelySendCommond = true;
        if (seed == 0)
            seed = Common.GenerateLocalRandomSeed();
        root.StartPractice(mode, difficulty, seed);
        return true;
    }

    public static bool IsRunning => GameManager.Ins.Alive() is { isRoundProcessing: true } root && !root.IsLoading();

    /// <summary>Leaves the battle at once, without a settlement.</summary>
    public static void Leave() => GameManager.Ins.Alive()?.StopBattle();
}
