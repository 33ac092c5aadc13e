namespace ZyQ;

/// <summary>The calls that go with the banners, and the music of the last stretch.</summary>
public partial class BattleSounds
{
    private const float LastHealth = 0.3f;
    private const int LastHeroes = 3;

    [Authored] public AudioClip firstKill;

    /// <summary>For the first, second ... kill without a death between.</summary>
    [Authored] public AudioClip[] kills;

    [Authored] public AudioClip altarOpens, altarTaken, altarLost;

    private bool isPushing;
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

    /// <summary>Told again every second: the menu of the battle may have brought the calmer piece back.</summary>
    private void HurryMusic(GameManager root)
    {
        if (Clock.GameTime - pushTime < 1)
            return;
        pushTime = Clock.GameTime;
        isPushing |= root.IsOverTime || IsNearlyOver(root);
        if (isPushing)
            UIManager.Ins.Alive()?.SendEvent(UIManager.MusicMachine, "PushMusicEvent");
    }

    private static bool IsNearlyOver(GameManager root)
    {
        if (root.IsMOBAMode)
            return IsNearlyDown(root.redTower) || IsNearlyDown(root.blueTower);
        if (!root.IsDungeonBattleGameMode)
            return false;
        int left = 0;
        foreach (var player in ActorManager.GetPlayers())
            left += player.Alive() is { IsAlive: true } ? 1 : 0;
        return left <= LastHeroes;
    }

    private static bool IsNearlyDown(AnimActorBase tower) => tower.Alive() is not null && tower.CurHPPercent < LastHealth;
}
