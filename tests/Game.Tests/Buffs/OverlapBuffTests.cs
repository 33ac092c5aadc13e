/*
 * Checks the buff that gathers layers each time it is put on again and releases a layer's own
 * buff, depending on its trigger type: at the last layer, at every layer, or when a certain other
 * buff arrives. Stack builds such a buff, Mark builds the harmless buffs it releases, and Carried
 * lists by name what the hero holds after a step.
 */
using ZyQ;

namespace Game.Tests.Buffs;

public class OverlapBuffTests
{
    /// <summary>
    /// Layer n releases a mark called "layer" + n, so the name found on the hero tells which layer
    /// fired. The stack lasts 1 but the marks 900, so a mark doesn't run out during a test.
    /// </summary>
    private static BuffOverlapBuffEntity Stack(BuffTriggerType type, int layers) => new()
    {
        name = "stack",
        cancelType = BuffCancelType.BCT_Duration,
        duration = 1,
        buffTriggerType = type,
        triggerBuffName = "spark",
        overlapLayers = [.. Enumerable.Range(1, layers).Select(i => new OverlapLayer { triggerBuffEntity = Mark("layer" + i) })],
    };

    private static BuffDummyEntity Mark(string name) => new() { name = name, cancelType = BuffCancelType.BCT_Duration, duration = 900 };

    private static string Carried(BuffStage stage)
    {
        // The step lets additions and removals settle before the list is read; the names come in
        // list order.
        stage.Step();
        return string.Join(' ', stage.Foe.buffMgr.buffs.Select(b => b.name));
    }

    [Fact]
    public void The_last_layer_fires_and_ends_the_stack()
    {
        using var stage = new BuffStage();
        var stack = Stack(BuffTriggerType.BTT_MaxLayer, 3);
        for (int i = 0; i < 2; i++)
        {
            stage.Put(stack);
            Assert.Equal("stack", Carried(stage));
        }
        stage.Put(stack);
        Assert.Equal("layer3", Carried(stage));
        // The third put fired layer3 and used the stack up, so the fourth begins a new one, whose
        // index is 1 again.
        stage.Put(stack);
        Assert.Equal("layer3 stack", Carried(stage));
        Assert.Equal(1, ((BuffOverlapBuffEntity)stage.Foe.buffMgr.GetBuff("stack")).curOverlapLayerIndex);
    }

    [Fact]
    public void Each_layer_starts_the_time_anew()
    {
        using var stage = new BuffStage();
        var stack = Stack(BuffTriggerType.BTT_MaxLayer, 3);
        stage.Put(stack);
        stage.Step(12);
        stage.Put(stack);
        stage.Step(12);
        Assert.True(stage.Foe.buffMgr.HasBuff("stack"));
        // These 24 steps would have ended a stack timed from its first layer, as 18 steps after
        // the second put are enough to end it.
        stage.Step(6);
        Assert.Empty(stage.Foe.buffMgr.buffs);
    }

    [Fact]
    public void Every_layer_replaces_the_buff_of_the_one_before()
    {
        using var stage = new BuffStage();
        var stack = Stack(BuffTriggerType.BTT_ImmediatelyBuff, 2);
        // The third put goes beyond the last of two layers and must leave a single layer2, not a
        // second copy.
        foreach (string layer in new[] { "layer1", "layer2", "layer2" })
        {
            stage.Put(stack);
            stage.Step();
            Assert.Equal(layer, Assert.Single(stage.Foe.buffMgr.buffs, b => b.name != "stack").name);
        }
    }

    [Fact]
    public void A_certain_buff_fires_the_layer_reached()
    {
        using var stage = new BuffStage();
        var stack = Stack(BuffTriggerType.BTT_SpeicalBuff, 3);
        stage.Put(stack);
        // Two puts reach layer 2 of 3, so the spark releases layer2 and takes the stack away.
        stage.Put(stack);
        stage.Put(Mark("spark"));
        Assert.Equal("spark layer2", Carried(stage));
    }

    [Theory]
    [InlineData(BuffTriggerType.BTT_MaxLayer)]
    [InlineData(BuffTriggerType.BTT_SpeicalBuff)]
    [InlineData(BuffTriggerType.BTT_ImmediatelyBuff)]
    public void A_stack_without_layers_or_triggered_by_itself_does_no_harm(BuffTriggerType type)
    {
        using var stage = new BuffStage();
        var stack = Stack(type, 0);
        // The stack now names itself as its trigger, so putting it on again is also the signal to
        // fire, with no layer there to release.
        stack.triggerBuffName = stack.name;
        stage.Put(stack);
        stage.Put(stack);
        Assert.Equal("stack", Carried(stage));
    }
}
