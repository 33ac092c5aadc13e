using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Modes;

/// <summary>
/// A practice match with the game's own content, headless: loaded, played and settled by the real root.
/// <code>
/// using var match = new TestMatch(GameModeType.MOBA, seed: 3);
/// match.Load();                    // until the round runs
/// match.Play(20);                  // twenty seconds of battle, drawn 15 times a second
/// </code>
/// With <c>shows: true</c> the screens are there, too. Heroes stand still unless the match is made with <c>play: true</c>; then bots play for everybody.
/// An error in the log fails the test.
/// </summary>
internal sealed class TestMatch : IDisposable
{
    private const int Fps = 15;
    private const float Longest = 30;

    public TestMatch(GameModeType mode, int seed = 1, int playersPerCamp = 3, bool bots = true, bool play = false, AIDifficultyLevel level = AIDifficultyLevel.Master, bool red = false, bool shows = false, string hero = "Hero_Torvin")
    {
        Host = FreshGame.Begin();
        Log.Kept = true;
        Log.Take();
        Root = GameScene.Build();
        if (shows)
            GameScene.BuildScreens();
        Host.Frame();
        Root.recordBattle = false;
        Root.spawnAIPlayer = bots;
        Root.playerCount = playersPerCamp;
        Root.isRedCamp = !red;
        Root.enablePlayerAI = Root.enableMainPlayerAI = play;
        Assert.True(LocalBattle.Start(mode, DataManager.GameData.GetHeroInfoByResId(hero).Id, level, seed));
    }

    public HeadlessHost Host { get; }
    public GameManager Root { get; }

    /// <summary>Logic steps so far.</summary>
    public int Steps => GameLogicProcess.FrameCount;

    /// <summary>Draws until the round runs.</summary>
    public TestMatch Load()
    {
        for (int i = 0; i < Longest * Fps && !LocalBattle.IsRunning; i++)
            Host.Frame(1f / Fps);
        Check();
        Assert.True(LocalBattle.IsRunning);
        // Nobody takes over an idle hero.
        if (!Root.enablePlayerAI)
            GameManager.managedAIAsset = null;
        return this;
    }

    public void Play(double seconds)
    {
        for (int i = 0; i < seconds * Fps; i++)
            Host.Frame(1f / Fps);
        Check();
    }

    /// <summary>Draws until the condition holds; false when the time is up first.</summary>
    public bool PlayUntil(Func<bool> isReached, double seconds)
    {
        for (int i = 0; i < seconds * Fps && !isReached(); i++)
            Host.Frame(1f / Fps);
        Check();
        return isReached();
    }

    /// <summary>Draws until the settlement is shown and holds the result against it.</summary>
    public void ExpectSettlement(RoundResult result, double seconds)
    {
        var mode = (BattleGameMode)Root.gameMode;
        Assert.True(PlayUntil(() => mode.hasShowBattleSettle, seconds + 1));
        Assert.Equal(result, Root.roundResult);
    }

    /// <summary>Back to the menu, as the settlement's button does.</summary>
    public void Leave()
    {
        Root.InnerEndRound();
        Assert.Null(Root.gameMode);
        Play(0.2);
    }

    public void Check()
    {
        if (StepFaults.First is { } fault)
            throw new InvalidOperationException($"step {Steps} failed", fault);
        var errors = Log.Take(LogLevel.Error);
        Assert.True(errors.Count == 0, string.Join('\n', errors.Distinct().Take(20)));
    }

    public void Dispose()
    {
        GameScene.Reset();
        Log.Kept = false;
    }
}
