/*
 * Checks what AnimProgressBar leaves behind: the state its machine ends in, the variables it
 * writes and the fill of the bar. Run builds a machine around that one action, splices the test's
 * fields into its line, lets time pass and hands back machine and bar. The states Up and Gain
 * count their visits and return to Grow, so the action is entered again and has to carry on
 * instead of starting over.
 */
namespace Engine.Tests;

/// <summary>A bar of experience on its way through the levels, up to the ends that are easy to get wrong.</summary>
public class ProgressBarTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => App.Reset();

    private (Machine Machine, Image Bar) Run(string fields, string rest = "")
    {
        Types.Register(typeof(ProgressBarTests).Assembly);
        var screen = SceneObject.NewUi("screen");
        var bar = screen.Add<Image>();
        bar.FillMethod = FillMethod.Horizontal;
        var machine = screen.Add<Machine>();
        // C# fills in {fields} alone; $levels, $exp and the like are plain text to it and
        // variables to the machine.
        machine.Def = MachineDef.Build(MachineText.Parse($"""
            machine Screen
              var levels : int[] = [100, 250, 400]
              var exp : int
              var own : int
              var next : int
              var level : int
              var ups : int
              var gains : int
              state Grow
                AnimProgressBar speed=600 levels=$levels curAbsoluteExp=$exp curRelativeExp=$own nextLevelRelativeExp=$next curLevel=$level {fields}
                on FINISHED -> Done
                on Up -> Up
                on Gain -> Gain
              state Up
                AddNumber variable=$ups
                on FINISHED -> Grow
              state Gain
                AddNumber variable=$gains
                on FINISHED -> Grow
              state Done
            """, "Screen"));
        host.Run(3);
        return (machine, bar);
    }

    /// <summary>
    /// A level starts where the one before ended: 150 lies between 100 and 250, so the fill is (150
    /// - 100) / 150 = 1/3 at level 1. From 380 a gain of 100 takes exp to 480, while fill and level
    /// stay at 1 and 2. A start of 500, past the last level, gains nothing.
    /// </summary>
    [Theory]
    [InlineData(20, 50, 70, 0.7f, 0)]
    [InlineData(20, 130, 150, 1 / 3f, 1)]
    [InlineData(20, 80, 100, 0, 1)]
    [InlineData(20, 300, 320, 70 / 150f, 2)]
    [InlineData(380, 100, 480, 1, 2)]
    [InlineData(380, 20, 400, 1, 2)]
    [InlineData(500, 100, 500, 1, 0)]
    [InlineData(20, 0, 20, 0.2f, 0)]
    public void It_ends_where_the_experience_ends(int start, int delta, int exp, float fill, int level)
    {
        var (machine, bar) = Run($"startExp={start} deltaExp={delta}");
        Assert.Equal("Done", machine.ActiveState);
        Assert.Equal((exp, level), (machine.Variable("exp")!.Int, machine.Variable("level")!.Int));
        Assert.Equal(fill, bar.Fill, 0.001f);
    }

    [Theory]
    [InlineData(20, 130, 1)]
    [InlineData(380, 100, 1)]
    [InlineData(20, 80, 1)]
    [InlineData(500, 10, 0)]
    public void With_a_state_for_the_gain_it_goes_there_and_comes_back_to_an_end(int start, int delta, int ups)
    {
        var (machine, _) = Run($"startExp={start} deltaExp={delta} expUpEvent=Gain levelUpEvent=Up");
        Assert.Equal("Done", machine.ActiveState);
        Assert.Equal(ups, machine.Variable("ups")!.Int);
        // Even a bar that cannot grow visits Gain once; the upper bound catches a machine that
        // circles without gaining.
        Assert.InRange(machine.Variable("gains")!.Int, 1, delta + 2);
    }

    /// <summary>The last point may well be the one that brings the level.</summary>
    [Theory]
    [InlineData(20, 80, 1)]
    [InlineData(20, 85, 1)]
    [InlineData(20, 300, 2)]
    [InlineData(380, 20, 1)]
    [InlineData(380, 100, 1)]
    [InlineData(500, 10, 0)]
    public void With_a_state_for_new_levels_only_it_comes_to_an_end(int start, int delta, int ups)
    {
        var (machine, _) = Run($"startExp={start} deltaExp={delta} levelUpEvent=Up");
        Assert.Equal(("Done", ups), (machine.ActiveState, machine.Variable("ups")!.Int));
    }

    /// <summary>
    /// Here the fill is the whole experience over the level's end, 150 / 250, and not 50 / 150.
    /// </summary>
    [Fact]
    public void A_whole_bar_counts_from_nothing()
    {
        var (machine, bar) = Run("startExp=20 deltaExp=130 isUseAbsolutExp=true");
        Assert.Equal(("Done", 150), (machine.ActiveState, machine.Variable("exp")!.Int));
        Assert.Equal(150 / 250f, bar.Fill, 0.001f);
    }
}
