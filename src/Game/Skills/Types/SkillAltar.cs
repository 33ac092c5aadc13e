/*
 * Runs a capture point from Idle to Contention, Hold and ColdDown, and from there back to
 * Contention. Heroes enter summonPlayers by the trigger and leave it by the distance check in
 * TickImpl, which also opens the altar by battle time and lets Gains add points while it is open.
 * The side that reaches attackDefenseTowerPoints sets off Capture, which clears both scores and
 * spawns the strike. TickHold times the hold and then starts the countdown that ends in Open.
 * UnitSkillImpl drops the timer and the list, which must not outlast the life.
 */
namespace ZyQ;

/// <summary>The capture point in the middle of the arena.</summary>
public partial class SkillAltar : SkillAOE
{
    public enum AltarStat
    {
        /// <summary>Closed.</summary>
        Idle = 0,
        /// <summary>Open.</summary>
        Contention = 1,
        /// <summary>Captured.</summary>
        Hold = 2,
        ColdDown = 3,
    }

    public class SummonPlayer
    {
        public Player mPlayer;
        /// <summary>The time since the last gain of points.</summary>
        public float mCurTickTime;
    }

    /// <summary>Points that capture it.</summary>
    [Authored] public int attackDefenseTowerPoints;
    /// <summary>Points that each hero on it gains at a time.</summary>
    [Authored] public int perSecondIncreaseAttackDefenseTowerPoints;
    /// <summary>Seconds between two gains.</summary>
    [Authored] public float increaseAttackDefenseTowerPointsDuration = 0.5f;
    /// <summary>Battle second in which it opens.</summary>
    [Authored] public int enableTime;
    /// <summary>Seconds that it stays captured.</summary>
    [Authored] public float attackDefenseTowerDuration;
    /// <summary>
    /// Time spent in Hold so far; TickHold sets it back to zero on leaving that state.
    /// </summary>
    public Fix64 curAttackTickTime;
    /// <summary>Seconds until it opens again.</summary>
    [Authored] public int coldDownDuration;
    /// <summary>Strikes the red guards once Blue has captured it.</summary>
    [Authored, TemplateName] public string attackRedDefenseTowerSkill;
    /// <summary>Strikes the blue guards once Red has captured it.</summary>
    [Authored, TemplateName] public string attackBlueDefenseTowerSkill;
    /// <summary>On the building and on the ground while it is open.</summary>
    [Authored, TemplateName] public string contentionBuildingEffect;
    [Authored, TemplateName] public string contentionCircleEffect;
    /// <summary>While Red holds it.</summary>
    [Authored, TemplateName] public string redHoldBuildingEffect;
    [Authored, TemplateName] public string redHoldCircleEffect;
    /// <summary>While Blue holds it.</summary>
    [Authored, TemplateName] public string blueHoldBuildingEffect;
    [Authored, TemplateName] public string blueHoldCircleEffect;
    [Authored] public AltarIcon miniMapIcon;
    /// <summary>
    /// The next number for the icon. The timer in countDown, not this value, decides when the
    /// countdown is over.
    /// </summary>
    public int curCountDown;
    public AltarStat stat = AltarStat.Idle;
    /// <summary>
    /// Set at every gain, so during Contention it tells which side gained last; from capture to
    /// reopening it tells the captor.
    /// </summary>
    public bool isBlueHold;
    /// <summary>
    /// Blue's points, whichever side the local player is on. A gain by one side takes nothing from
    /// the other.
    /// </summary>
    public int curAllySummonPoints;
    public int curEnemySummonPoints;
    public List<SummonPlayer> summonPlayers = new();
    private IntervalTick countDown;

    public int CurAllySummonPoints
    {
        get => curAllySummonPoints;
        set => curAllySummonPoints = value;
    }

    public int CurEnemySummonPoints
    {
        get => curEnemySummonPoints;
        set => curEnemySummonPoints = value;
    }

    /// <summary>Open to every camp or to none.</summary>
    public bool IsOpen(Camp camp) => stat == AltarStat.Contention;

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add((int)stat);
        digest.Add(isBlueHold);
        digest.Add(curAllySummonPoints);
        digest.Add(curEnemySummonPoints);
        digest.Add(curAttackTickTime);
        digest.Add(curCountDown);
        for (int i = 0; i < summonPlayers.Count; i++)
            digest.Add(summonPlayers[i].mCurTickTime);
    }

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        // A second entry for the same hero would give him double points. His leaving is noticed in
        // TickImpl, by distance.
        if (actor is Player player && !IsCounted(player))
            summonPlayers.Add(new SummonPlayer { mPlayer = player });
        base.OnTriggerEnter2DImpl(actor);
    }

    protected override void InitSkillImpl()
    {
        FindLook();
        SetAllyProgress(0);
        SetEnemyProgress(0);
        curAllySummonPoints = curEnemySummonPoints = 0;
        curAttackTickTime = Fix64.Zero;
        stat = AltarStat.Idle;
        // Only for display: its end hides the number, while TickImpl opens the altar by
        // BattleTime.
        CountDown(enableTime, HideCountDown);
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        Fix64 dt = GameTime.deltaTime;
        if (stat == AltarStat.Hold)
            TickHold(dt);
        else if (stat == AltarStat.Idle && BettleField.GetIntValue((int)StatField.BattleTime) >= enableTime)
            Open();
        // Backwards, since RemoveAt moves the later entries down. A capture returns at once, so
        // the heroes not yet visited and base.TickImpl are left out in that step.
        for (int i = summonPlayers.Count - 1; i >= 0; i--)
        {
            var entry = summonPlayers[i];
            if (!IsInside(entry.mPlayer))
                summonPlayers.RemoveAt(i);
            else if (stat == AltarStat.Contention && Gains(entry, dt))
                return;
        }
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        EndCountDown();
        summonPlayers.Clear();
        RemoveLook();
    }

    private void TickHold(Fix64 dt)
    {
        // The state changes in the step after the time is full. With a duration of 1 and steps of
        // 0.25, four steps fill it and the fifth closes the altar.
        if (curAttackTickTime < (Fix64)attackDefenseTowerDuration)
        {
            curAttackTickTime += dt;
            return;
        }
        stat = AltarStat.ColdDown;
        curAttackTickTime = Fix64.Zero;
        ShowColdDown();
        CountDown(coldDownDuration, Open);
    }

    /// <summary>
    /// Called by TickImpl out of Idle and by the countdown out of ColdDown. Both scores are zero by
    /// then, from InitSkillImpl or from Capture.
    /// </summary>
    private void Open()
    {
        stat = AltarStat.Contention;
        ShowOpen();
    }

    /// <summary>True when the altar is captured by it.</summary>
    private bool Gains(SummonPlayer entry, Fix64 dt)
    {
        // Every entry has its own clock, so two heroes of one side fill the score twice as fast.
        // With 10 points a gain, 0.5 seconds between gains and 100 points to reach, one hero needs
        // ten gains, about 5 seconds, and two heroes about 2.5.
        entry.mCurTickTime = (float)((Fix64)entry.mCurTickTime + dt);
        if (entry.mCurTickTime < increaseAttackDefenseTowerPointsDuration)
            return false;
        entry.mCurTickTime = 0;
        isBlueHold = entry.mPlayer.camp == Camp.Blue;
        int points;
        if (isBlueHold)
        {
            points = curAllySummonPoints += perSecondIncreaseAttackDefenseTowerPoints;
            // The cast avoids a whole-number division: 30 of 100 gives 0.3 instead of 0.
            SetAllyProgress((float)points / attackDefenseTowerPoints);
        }
        else
        {
            points = curEnemySummonPoints += perSecondIncreaseAttackDefenseTowerPoints;
            SetEnemyProgress((float)points / attackDefenseTowerPoints);
        }
        if (points < attackDefenseTowerPoints)
            return false;
        Capture(entry.mPlayer);
        return true;
    }

    /// <summary>
    /// Needs isBlueHold, which Gains has just set from this hero's camp, to choose the look and the
    /// strike. Without a skill name nothing is spawned, but the strike animation still plays.
    /// </summary>
    private void Capture(Player hero)
    {
        curAllySummonPoints = curEnemySummonPoints = 0;
        SetAllyProgress(0);
        SetEnemyProgress(0);
        stat = AltarStat.Hold;
        ShowCapture(hero.camp);
        string strike = isBlueHold ? attackRedDefenseTowerSkill : attackBlueDefenseTowerSkill;
        if (!string.IsNullOrEmpty(strike))
            SkillManager.SpawnSkill(strike, hero.camp, LogicPos, FixVector2.zero, ActorManager.mapActor);
        ShowStrike();
    }

    private bool IsInside(Player hero)
    {
        // A hero who is gone or dead counts as outside, so he is dropped from the list and has to
        // enter the trigger again.
        if (hero.Alive() is not { IsAlive: true })
            return false;
        // It is enough that the two circles touch: a range of 3 and a hero of radius 0.5 reach to
        // 3.5, border included. Without a collider his radius counts as 0.
        Fix64 reach = (Fix64)rangeRadius + (Fix64)(hero.LogicCircleCollider?.Radius ?? 0);
        return FixVector2.Distance(hero.LogicColliderCenter, LogicPos) <= reach;
    }

    private bool IsCounted(Player player)
    {
        foreach (var entry in summonPlayers)
        {
            if (ReferenceEquals(entry.mPlayer, player))
                return true;
        }
        return false;
    }

    private void CountDown(int seconds, AutoTickFinished finished)
    {
        // One timer at a time, or the old one would go on lowering curCountDown and run its own
        // ending.
        EndCountDown();
        curCountDown = seconds;
        // The number is shown before it is lowered, so a countdown from 3 shows 3, 2, 1.
        countDown = IntervalTick.New(1, _ => ShowCountDown(curCountDown--), seconds, finished, false);
    }

    /// <summary>A timer that outlived the skill would open the altar of its next life.</summary>
    private void EndCountDown()
    {
        if (countDown is not null)
            IntervalTick.Remove(countDown);
        countDown = null;
    }
}
