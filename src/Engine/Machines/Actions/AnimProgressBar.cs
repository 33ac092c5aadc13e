/*
 * Counts experience up from a start value at a set speed and shows it as the filling of an image,
 * level by level. Enter starts a run or takes up one that was left, and Update turns frame time
 * into points for Grow, which moves the totals, fills the bar and sends the events. Where an event
 * has to be shown first, a delay flag holds the level-up or the end back for a later call.
 * FindLevel derives the level fields from the absolute total, so it runs before Share is asked.
 */
namespace Engine.Actions;

/// <summary>
/// Lets a bar of experience grow through its levels. The state may be left on the way, for one that shows the gain or the
/// new level: the bar goes on where it was.
/// </summary>
public sealed class AnimProgressBar : MachineAction
{
    public Target actingObject = new();

    /// <summary>The bar counts from nothing, not from the level's beginning.</summary>
    public Param<bool> isUseAbsolutExp = false;
    public Param<int> startExp = 0;
    public Param<int> deltaExp = 0;

    /// <summary>Points a second.</summary>
    public Param<float> speed = 0f;

    /// <summary>The experience at which each level ends, in rising order.</summary>
    [ListOf(VariableKind.Int)] public Variable? levels;
    public Param<int> curAbsoluteExp = new();
    public Param<int> nextLevelAbsoluteExp = new();
    public Param<int> curRelativeExp = new();
    public Param<int> nextLevelRelativeExp = new();
    /// <summary>
    /// The level's place in the list, counted from 0.
    /// </summary>
    public Param<int> curLevel = new();
    public MachineEvent? expUpEvent;
    public MachineEvent? levelUpEvent;

    private Image? image;
    private int level;
    private int absolute;
    private int relative;
    private int nextAbsolute;
    private int nextRelative;
    private int endExp;
    /// <summary>
    /// How far relative may go in this level: to its end, or to endExp where that comes first.
    /// </summary>
    private int curLevelEndExp;
    private float fd;
    /// <summary>
    /// Stays true when the state is left on the way; only Complete clears it, and then Enter begins
    /// anew.
    /// </summary>
    private bool processing;
    private bool beyondLast;
    private bool delayFinishedEvent;
    private bool delayLevelUpEvent;

    private float Share => isUseAbsolutExp.Value ? (float)absolute / nextAbsolute : (float)relative / nextRelative;

    public override void Enter()
    {
        if (!processing)
        {
            Begin();
        }
        else if (delayLevelUpEvent)
        {
            delayLevelUpEvent = false;
            LevelUp();
        }
        else if (delayFinishedEvent)
        {
            Complete();
        }
        Store();
    }

    public override void Update()
    {
        // The last event led nowhere.
        if (delayFinishedEvent)
        {
            Complete();
            return;
        }
        // Parts of a point are saved up: speed 30 at 60 frames a second adds 0.5 a frame, so a
        // point comes every second frame.
        fd += Clock.FrameTime * speed.Value;
        if (fd < 1)
            return;
        int points = Scalar.ToInt(fd);
        fd -= points;
        Grow(points);
        Store();
    }

    private void Begin()
    {
        processing = true;
        image = actingObject.Value.Alive()?.Get<Image>();
        absolute = startExp.Value;
        endExp = absolute + deltaExp.Value;
        fd = 0;
        if (FindLevel())
            Grow(0);
        else
            ShowEnd();
    }

    private void Grow(int points)
    {
        if (beyondLast)
        {
            ShowEnd();
            return;
        }
        absolute = Math.Min(absolute + points, endExp);
        relative = Math.Min(relative + points, curLevelEndExp);
        float share = Share;
        Fill(share);
        if (share >= 1)
        {
            if (expUpEvent is null)
                LevelUp();
            else
                delayLevelUpEvent = true;
        }
        // share was taken before LevelUp changed the level, so 1 or more still means that a level
        // was just filled.
        if (absolute >= endExp && !delayLevelUpEvent)
            ShowEnd(isLevelNew: share >= 1);
        else
            Send(expUpEvent);
    }

    /// <summary>With an event for the gain, or for the level that came with it, that one is shown first.</summary>
    private void ShowEnd(bool isLevelNew = false)
    {
        if (expUpEvent is null && !(isLevelNew && levelUpEvent is not null))
        {
            Complete();
            return;
        }
        delayFinishedEvent = true;
        Send(expUpEvent);
    }

    private void Complete()
    {
        Fill(beyondLast ? 1 : Share);
        processing = delayFinishedEvent = delayLevelUpEvent = false;
        Finish();
    }

    private void LevelUp()
    {
        Send(levelUpEvent);
        if (!FindLevel())
        {
            // No level is left to fill, so the total jumps to its end.
            absolute = endExp;
            Fill(1);
        }
        else if (isUseAbsolutExp.Value)
        {
            // Only after FindLevel, which needs the true total. With levels at 100 and 250, the
            // bar now climbs from 0 towards 250.
            absolute = 0;
        }
    }

    /// <summary>False beyond the last level.</summary>
    private bool FindLevel()
    {
        int before = 0;
        for (int i = 0; i < (levels?.Length ?? 0); i++)
        {
            int end = levels!.Slot(i) is int value ? value : 0;
            nextAbsolute = end;
            if (absolute < end)
            {
                level = i;
                nextRelative = end - before;
                relative = absolute - before;
                // Levels 100 and 250, a total of 110 and an end of 130: relative is 10 of 150 and
                // stops at 130 - 100 = 30.
                curLevelEndExp = end < endExp ? nextRelative : endExp - before;
                beyondLast = false;
                return true;
            }
            before = end;
        }
        beyondLast = true;
        return false;
    }

    private void Fill(float share)
    {
        if (image.Alive() is { } bar)
            bar.Fill = share;
    }

    private void Store()
    {
        (curAbsoluteExp.Value, nextLevelAbsoluteExp.Value) = (absolute, nextAbsolute);
        // Past the last level, the level variables keep what they held.
        if (beyondLast)
            return;
        curLevel.Value = level;
        (curRelativeExp.Value, nextLevelRelativeExp.Value) = (relative, nextRelative);
    }
}
