using ZyQ;

namespace Game.Tests.Foundation;

public sealed class LogicObjectTests : IDisposable
{
    public LogicObjectTests() => _ = new HeadlessHost();

    public void Dispose() => App.Reset();

    private sealed class Thing : ObjectBase
    {
        public override void Tick() { }
        public override void UpdateRender() { }
    }

    private static Thing Make(Action<SceneObject> outline = null)
    {
        var go = new SceneObject("Tower_3") { Layer = 4 };
        outline?.Invoke(go);
        var thing = go.Add<Thing>();
        Assert.True(thing.InitLogicObject(removeOrigCollider: true));
        return thing;
    }

    [Theory]
    [InlineData(6144, -9216, 6144)]
    [InlineData(20480001, 0, 20480000)]
    [InlineData(int.MaxValue * 4096L, 0, int.MaxValue * 4096L)]
    [InlineData(long.MinValue, 0, int.MinValue * 4096L)]
    public void Places_are_kept_as_floats(long x, long y, long readX)
    {
        var thing = Make();
        thing.LogicPos = new FixVector2(Fix64.FromRaw(x), Fix64.FromRaw(y));
        Assert.Equal((readX, y), (thing.LogicPos.x.RawValue, thing.LogicPos.y.RawValue));
    }

    [Fact]
    public void The_companion_takes_over_name_layer_and_outline()
    {
        var thing = Make(go =>
        {
            var box = go.Add<BoxCollider>();
            box.Offset = new Vec2(0.5f, 0);
            box.Size = new Vec2(2, 1);
        });
        var companion = thing.LogicObject;
        Assert.Equal(("Tower_3_logic", 4), (companion.Name, companion.Layer));
        Assert.Equal(2, thing.LogicBoxCollider.Width);
        Assert.False(thing.Get<Collider2D>().Enabled);
        thing.LogicPos = new FixVector2(10, 20);
        Assert.Equal(new FixVector2(10.5f, 20), thing.LogicColliderCenter);
        Assert.True(thing.InitLogicObject(false));
        Assert.Same(companion, thing.LogicObject);

        thing.EnableLogicRigidbody(false);
        Assert.True(companion.Simulated);
        thing.Object.DestroyNow();
        Assert.Null(companion.Alive());
    }
}
