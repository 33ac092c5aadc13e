namespace ZyQ;

/// <summary>The calls that go with the banners, and the music of the last stretch.</summary>
public partial class BattleSounds
{
    private const float LastHealth = 0.3f;
    private const int LastHeroes = 3;
    private const int LastMinute = 60, LastSeconds = 5;
    private const int FirstCall = 31;

    [Authored] public AudioClip firstKill;

    /// <summary>For the first, second ... kill without a death between.</summary>
    [Authored] public AudioClip[] kills;

    [Authored] public AudioClip altarOpens, altarTaken, altarLost;

    /// <summary>One side has enough force, and wins unless it is stopped.</summary>
    [Authored] public AudioClip springOurs, springTheirs;

    /// <summary>To attack, to defend, to gather.</summary>
    [Authored] public AudioClip[] calls;

    private bool isPushing;
    private int secondsLeft;
    private double pushTime;

    public void Announce(KillInfo info)
    {
        switch (info.killType)
        {
            case KillType.KT_Altar when !info.isAltarOccupy:
                Play(altarOpens, 0.8f);
                break;
            case KillType.KT_Altar:
                Play(info.isSelf ? altarTaken : altarLost, 0.8f);
                break;
            case KillType.KT_HeroKillHero when info.killCount == 0:
                Play(firstKill, 0.8f);
                break;
            case KillType.KT_HeroKillHero when kills is { Length: > 0 }:
                Play(kills[Math.Clamp(info.killCount, 1, kills.Length) - 1], 0.75f);
                break;
        }
    }

    /// <param name="signal">The number of its text.</param>
    public void Call(int signal)
    {
        if (signal >= FirstCall && signal < FirstCall + calls.Length)
            Play(calls[signal - FirstCall], 0.8f);
    }

    /// <summary>Whoever looks at the fight doesn't see the figures at the edge.</summary>
    private void ListenToCountDown(GameManager root, bool isHeard)
    {
        int before = secondsLeft;
        secondsLeft = root.gameMode switch
        {
            ForceRiteGameMode spring => spring.curCountDown,
            AbysmDungeonGameMode maw => Math.Max(0, maw.curAbysmDungeonBattleTime),
            _ => 0,
        };
        if (secondsLeft == before || secondsLeft == 0 || !isHeard)
            return;
        if (secondsLeft > before && root.gameMode is ForceRiteGameMode { curCountDownCamp: var camp })
            Play(root.IsMainPlayerCamp(camp) ? springOurs : springTheirs, 0.9f);
        else if (secondsLeft <= LastSeconds)
            Play(count, 0.6f);
    }

    /// <summary>Told again every second: the menu of the battle may have brought the calmer piece back.</summary>
    private void HurryMusic(GameManager root)
    {
        if (Clock.GameTime - pushTime < 1)
            return;
        pushTime = Clock.GameTime;
        bool wasPushing = isPushing;
        // At the spring the others can still be stopped, and all begins anew.
        isPushing = root.IsOverTime || IsNearlyOver(root) || isPushing && !root.IsForceRiteMode;
        if (isPushing || wasPushing)
            UIManager.Ins.Alive()?.SendEvent(UIManager.MusicMachine, isPushing ? "PushMusicEvent" : "BattleMusicEvent");
    }

    private bool IsNearlyOver(GameManager root)
    {
        if (root.IsMOBAMode)
            return IsNearlyDown(root.redTower) || IsNearlyDown(root.blueTower);
        if (root.IsForceRiteMode)
            return secondsLeft > 0;
        if (root.IsAbysmDungeonBattleGameMode)
            return secondsLeft is > 0 and <= LastMinute;
        if (!root.IsDungeonBattleGameMode)
            return false;
        int left = 0;
        foreach (var player in ActorManager.GetPlayers())
            left += player.Alive() is { IsAlive: true } ? 1 : 0;
        return left <= LastHeroes;
    }

    private static bool IsNearlyDown(AnimActorBase tower) => tower.Alive() is not null && tower.CurHPPercent < LastHealth;
}
