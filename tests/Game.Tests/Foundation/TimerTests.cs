/*
 * Pins down in which pass a timer calls back and with what time. Tests register timers whose
 * callbacks write into one list, and Run puts a bar before each pass, so the joined text shows
 * what happened in which pass. The timer lists are static; they are emptied before and after each
 * test, or leftovers would write into the next one.
 */
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class TimerTests : IDisposable
{
    private readonly List<string> calls = new();

    public TimerTests() => Dispose();

    public void Dispose()
    {
        AutoTick.Clear();
        IntervalTick.Clear();
    }

    /// <summary>
    /// The text also holds what was noted before the first pass, which then stands ahead of the
    /// first bar.
    /// </summary>
    private string Run(int passes, float step)
    {
        for (int i = 0; i < passes; i++)
        {
            calls.Add("|");
            AutoTick.TickAll(step);
            IntervalTick.TickAll(step);
        }
        return string.Join(' ', calls);
    }

    private AutoTickExecute Note(string name) => time => calls.Add(FormattableString.Invariant($"{name}{time}"));

    [Fact]
    public void A_callback_that_throws_costs_no_other_timer_a_step()
    {
        Log.Kept = true;
        AutoTick.New(0.25f, time => calls.Add("a" + time), () => calls.Add("end"));
        // Throws in passes one and two from its tick and in pass three from its end. The timers on
        // either side must keep their times regardless.
        AutoTick.New(0.5f, time => throw new InvalidOperationException("wrong"), () => throw new InvalidOperationException("wrong"));
        AutoTick.New(1, time => calls.Add("c" + time), null);
        Assert.Equal("| a0 c0 | end c0.25 | c0.5 | c0.75", Run(4, 0.25f));
        StepFaults.Clear();
        Log.Take();
        Log.Kept = false;
    }

    [Fact]
    public void A_timer_ticks_until_its_time_and_finishes_on_a_step_of_its_own()
    {
        // Callbacks get the time before the step is added: 0, then 0.25. At 0.5 the third pass
        // only finishes the timer, and the fourth finds nothing.
        AutoTick.New(0.5f, Note("t"), () => calls.Add("end"));
        Assert.Equal("| t0 | t0.25 | end |", Run(4, 0.25f));
    }

    [Fact]
    public void Delays_of_nothing_call_at_once_and_others_later()
    {
        Assert.Null(AutoTick.DelayExecute(0, () => calls.Add("now")));
        AutoTick.DelayExecute(0.25f, () => calls.Add("later"));
        Assert.Equal("now | | later |", Run(3, 0.25f));
    }

    [Fact]
    public void A_timer_made_in_a_pass_takes_part_in_it()
    {
        // The outer timer lasts no time, so it ends in pass one, and the timer it makes still gets
        // its 0 there.
        AutoTick.New(0, null, () => AutoTick.New(1, Note("t"), null));
        Assert.Equal("| t0 | t0.5", Run(2, 0.5f));
    }

    [Fact]
    public void Who_removes_itself_makes_the_next_one_miss_the_pass()
    {
        AutoTick first = null;
        // With the first timer gone, b moves into its place and the pass goes on at c. In the next
        // pass b gets its 0, one step behind c.
        first = AutoTick.New(9, _ => AutoTick.Remove(first), () => calls.Add("never"));
        AutoTick.New(9, Note("b"), null);
        AutoTick.New(9, Note("c"), null);
        Assert.Equal("| c0 | b0 c0.5", Run(2, 0.5f));
    }

    [Fact]
    public void Clearing_ends_the_pass_without_finishing_anyone()
    {
        AutoTick.New(9, _ => AutoTick.Clear(), () => calls.Add("never"));
        // It would finish in pass one, but the timer before it has cleared the list by then.
        AutoTick.New(0, null, () => calls.Add("never"));
        Assert.Equal("| |", Run(2, 0.5f));
    }

    [Fact]
    public void Fades_give_their_start_and_never_their_end()
    {
        AutoTick.FadeIn(1, 0, 10, value => calls.Add(FormattableString.Invariant($"{value}")), () => calls.Add("end"));
        Assert.Equal("| 0 | 2.5 | 5 | 7.5 | end", Run(5, 0.25f));
    }

    [Fact]
    public void A_fade_turns_round_within_one_step()
    {
        // Up takes two steps of 0.25 and down two more: the peak of 8 is reported, the closing 0
        // isn't.
        AutoTick.FadeInOut(0.5f, 0.5f, 0, 8, value => calls.Add(FormattableString.Invariant($"{value}")), () => calls.Add("end"));
        Assert.Equal("| 0 | 4 | 8 | 4 | end", Run(5, 0.25f));
    }

    [Theory]
    [InlineData(true, "| t0 | | t1 | | t2")]
    [InlineData(false, "| | | t1 | | t2")]
    public void Intervals_start_at_once_or_after_one(bool immediately, string expected)
    {
        IntervalTick.New(1, Note("t"), float.MaxValue, null, immediately);
        Assert.Equal(expected, Run(5, 0.5f));
    }

    [Fact]
    public void An_interval_that_is_over_makes_no_last_call()
    {
        // In pass three, at time 1, both a call and the end are due, and only the end comes.
        IntervalTick.New(1, Note("t"), 1, () => calls.Add("end"), false);
        Assert.Equal("| | | end |", Run(4, 0.5f));
    }
}
