namespace ZyQ;

/// <summary>Who killed, who helped, and what streaks that makes. Times are whole logic seconds.</summary>
public partial class Player
{
    public readonly record struct HitRecord(int UserId, int Second);

    /// <summary>Off: this hero's death credits neither kill nor assists through the direct killer.</summary>
    [Authored] public bool enableStatPlayerKill = true;

    /// <summary>The last enemy hero whose skill hit this one, and the values from before the latest hit of any kind.</summary>
    protected int curAttackUserId, curAttackTime, preAttackUserId, preAttackTime;

    /// <summary>The last hit of each enemy hero in this life, in the order of their first hits.</summary>
    protected readonly List<HitRecord> playerAttackTimes = new();

    /// <summary>The streak that the last death ended.</summary>
    private int endedStreak;

    /// <summary>Kills since the last death.</summary>
    public int MultiKillCount { get; set; }

    public override void OnDeath()
    {
        if (AIComp.Alive() is { } tree)
            tree.Enabled = false;
        BettleField.StatAddValue(Object, (int)StatField.DeadCount, 1);
        UIEventSystem.DispachEvent(ZyQUIEvent.KDAChanged);
        endedStreak = MultiKillCount;
        MultiKillCount = 0;
        if (IsGhost())
            speed = saveSpeed;
        CreditKill();
        DropSkillCard();
        forceEffect.Alive()?.SetActive(false);
        base.OnDeath();
        commonAttackBuffSkills.Clear();
        if (IsMe())
            LoseView();
        haloList.Clear();
        ShowRotateToTarget(false);
        weaponEffect.Alive()?.SetActive(false);
        playerEffect.Alive()?.SetActive(false);
    }

    public void AddKillCount(Player dead)
    {
        MultiKillCount++;
        int honour = MultiKillCount switch
        {
            3 => (int)StatField.ThreeKill,
            4 => (int)StatField.FourKill,
            5 => (int)StatField.FiveKill,
            >= 7 => (int)StatField.ZorVane,
            _ => -1,
        };
        if (honour >= 0)
            BettleField.StatSetValue(Object, honour, true);
        bool isOurs = GameManager.Ins.IsMainPlayerCamp(camp);
        if (isOurs)
            AnnounceKill(dead, GetKillAmount() == 0 ? 0 : MultiKillCount);
        BettleField.StatAddValue(Object, (int)StatField.KillCount, 1);
        BettleField.StatAddValue((int)(isOurs ? StatField.MyScore : StatField.EnemyScore), 1);
        UIEventSystem.DispachEvent(ZyQUIEvent.KDAChanged);
    }

    public void StatAllAssistPlayers(Player attackPlayer)
    {
        Fix64 window = (Fix64)DataManager.Constant.AssistsKillTimeRange;
        for (int i = 0; i < playerAttackTimes.Count; i++)
        {
            var record = playerAttackTimes[i];
            if (record.UserId == attackPlayer.userID || GameTime.time - record.Second > window)
                continue;
            if (ActorManager.GetUser(record.UserId).Alive() is { } helper && helper.camp == attackPlayer.camp)
                helper.AddAssistKillCount();
        }
    }

    public void AddAssistKillCount()
    {
        BettleField.StatAddValue(Object, (int)StatField.AsstCount, 1);
        UIEventSystem.DispachEvent(ZyQUIEvent.KDAChanged);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_ASSIST, this);
    }

    /// <summary>Of all heroes of the battle.</summary>
    public int GetKillAmount()
    {
        int sum = 0;
        foreach (var player in ActorManager.GetPlayers())
            sum += BettleField.GetIntValue(player.Object, (int)StatField.KillCount);
        return sum;
    }

    /// <summary>To the holder of the last hit; without one, to the enemy hero who hit shortly before.</summary>
    private void CreditKill()
    {
        if (CommonHelper.GetActuralAttackPlayer(CurAttackActor, true).Alive() is { } killer)
        {
            if (killer != this)
            {
                if (enableStatPlayerKill)
                {
                    killer.AddKillCount(this);
                    StatAllAssistPlayers(killer);
                }
                BattleEventSystem.DispachEvent(ZyQEvent.EVENT_KILL_HERO, killer, this);
            }
            UIBattle.Ins.Alive()?.ShowAttackPlayerKillAni(killer);
            return;
        }
        if (preAttackUserId == 0 || GameTime.time - preAttackTime > (Fix64)DataManager.Constant.KillTimeRange)
            return;
        if (ActorManager.GetUser(preAttackUserId).Alive() is not { } earlier)
            return;
        earlier.AddKillCount(this);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_KILL_HERO, earlier, this);
    }

    private void RememberHit(int userId, int second)
    {
        int at = 0;
        while (at < playerAttackTimes.Count && playerAttackTimes[at].UserId != userId)
            at++;
        if (at == playerAttackTimes.Count)
            playerAttackTimes.Add(default);
        playerAttackTimes[at] = new HitRecord(userId, second);
    }

    private void ForgetHits()
    {
        playerAttackTimes.Clear();
        curAttackTime = preAttackTime = curAttackUserId = preAttackUserId = 0;
    }
}
