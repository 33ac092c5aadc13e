namespace ZyQ;

/// <summary>The banners of kills, towers and altars. They wait in a queue and are dropped while the battle loads.</summary>
public partial class UIBattle
{
    [Authored] public KillUIAnim killUIAnim;
    [Authored] public SceneObject altarEnableHint;

    /// <summary>Seconds of real time between two banners.</summary>
    [Authored] public float killAnimDelay = 0.5f;

    protected double lastKillAnimDelayTick;
    protected readonly List<KillInfo> killAnimList = new();

    private static bool IsLoaded => GameManager.Ins.Alive()?.IsAllLoadingDone() ?? false;

    public void PlayHeroKillHeroUIAnim(Sprite killer, string killerName, Sprite dead, string deadName, int multiKillCount, bool isSelfKiller, bool terminator, bool allDead) =>
        Queue(new KillInfo
        {
            killType = KillType.KT_HeroKillHero,
            killerIcon = killer,
            killerName = killerName,
            deadIcon = dead,
            deadName = deadName,
            killCount = multiKillCount,
            isSelf = isSelfKiller,
            terminator = terminator,
            allDead = allDead,
        });

    /// <summary>A defence tower fell; of the own side or of the enemy.</summary>
    public void PlayDestroyDefenseUIAnim(bool isSelf) => Queue(new KillInfo { killType = KillType.KT_DefenseTower, isSelf = isSelf });

    public void PlayAltarOpenUIAnim() => Queue(new KillInfo { killType = KillType.KT_Altar });

    public void PlayAltarOccupyUIAnim(bool isSelf) => Queue(new KillInfo { killType = KillType.KT_Altar, isAltarOccupy = true, isSelf = isSelf });

    public void PlayKillAnim(KillInfo info)
    {
        if (!IsLoaded)
            return;
        BattleSounds.Ins.Alive()?.Announce(info);
        switch (info.killType)
        {
            case KillType.KT_Altar when info.isAltarOccupy:
                killUIAnim.PlayAltarOccupyUIAnim(info.isSelf);
                break;
            case KillType.KT_Altar:
                killUIAnim.PlayAltarOpenUIAnim();
                break;
            case KillType.KT_DefenseTower:
                killUIAnim.PlayDestroyDefenseAnim(info.isSelf);
                break;
            case KillType.KT_HeroKillHero when info.terminator:
                killUIAnim.PlayTerminatorAnim(info.killerIcon, info.killerName, info.deadIcon, info.deadName, info.killCount, true);
                break;
            case KillType.KT_HeroKillHero when info.allDead:
                killUIAnim.PlayACEAnim(info.killerIcon, info.killerName, info.deadIcon, info.deadName, info.killCount, true);
                break;
            case KillType.KT_HeroKillHero:
                killUIAnim.PlayHeroKillHeroMultiKillAnim(info.killerIcon, info.killerName, info.deadIcon, info.deadName, info.killCount, true);
                break;
        }
    }

    public void ShowAltarEnableColdDown(bool show, int coldDownTime) => altarEnableHint.SetActive(show);

    private void Queue(KillInfo info)
    {
        if (IsLoaded)
            killAnimList.Add(info);
    }

    private void ClearBanners()
    {
        killAnimList.Clear();
        lastKillAnimDelayTick = 0;
        killUIAnim.Init();
    }

    /// <summary>By real time, so that a burst of kills or of steps is still read one by one.</summary>
    private void PlayNextBanner()
    {
        if (killAnimList.Count == 0 || Clock.RealTime - lastKillAnimDelayTick <= killAnimDelay)
            return;
        PlayKillAnim(killAnimList[0]);
        killAnimList.RemoveAt(0);
        lastKillAnimDelayTick = Clock.RealTime;
    }
}
