using Game.Tests.Foundation;
using ZyQ;

namespace Game.Tests.Scenes;

public sealed class TownActorTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly TownActor actor;

    public TownActorTests()
    {
        new SceneObject(GameManager.ObjectName).Add<GameManager>();
        TextMap.Load(3, TextMap.Open(100, 100));
        var body = new SceneObject("avatar");
        body.SetActive(false);
        body.Transform.Position = new Vec3(90, 90);
        body.Add<Body2D>();
        body.Add<CircleCollider>();
        body.Add<MapNavAgent>();
        Assert.True(Content.MountDefault());
        body.Add<SkeletonAnimation>().Clips = Assets.Load<ClipSet>("Anim/Hero_Torvin");
        actor = body.Add<TownActor>();
        (actor.resId, actor.speed, actor.jumpTime, actor.midSpeed, actor.midTimeRate) = ("Hero_Torvin", 50, 1, 30, 0.5f);
        body.SetActive(true);
        host.Frame();
    }

    private Vec3 Place => actor.Transform.Position;

    public void Dispose()
    {
        TextMap.Clear();
        GameManager.Reset();
        App.Reset();
    }

    [Fact]
    public void The_stick_moves_it_and_its_end_stops_it()
    {
        actor.ActorWalk(Vec2.Zero, Vec2.Zero);
        actor.ActorIdle();
        host.Run(0.2);
        Assert.Equal(90, Place.X);
        actor.ActorWalk(new Vec2(-2, 0), Vec2.Zero);
        Assert.Equal(DIRECTION.Left, actor.Dir);
        host.Run(1);
        Assert.InRange(Place.X, 38, 42);
        actor.ActorIdle();
        Assert.True(actor.IsIdle());
        var stopped = Place;
        host.Run(0.5);
        Assert.Equal(stopped, Place);
    }

    [Fact]
    public void It_finds_its_way_to_a_point_and_stands_there()
    {
        actor.Goto(new FixVector2(150, 120));
        host.Run(0.5);
        Assert.False(actor.IsIdle());
        host.Run(2);
        Assert.True(actor.IsIdle());
        Assert.InRange((Place.XY - new Vec2(150, 120)).Length, 0, 5);
    }

    [Fact]
    public void Each_jump_shows_itself()
    {
        var body = actor.Object.Get<SkeletonAnimation>();
        for (int x = 100; x <= 110; x += 10)
        {
            actor.Jump(new FixVector2(x, 90));
            Assert.True(body.IsPlayingClip(actor.GetAnimByDir(DIRECTION.Right, ACTION.JUMP)));
            host.Run(3);
            Assert.True(body.IsPlayingClip(actor.GetAnimByDir(DIRECTION.Right, ACTION.IDLE)));
        }
    }

    [Fact]
    public void A_jump_is_drawn_in_front_and_cannot_be_broken()
    {
        actor.Jump(new FixVector2(130, 90));
        host.Run(0.5);
        actor.Goto(new FixVector2(30, 30));
        Assert.Equal(-20, Place.Z);
        Assert.False(actor.Object.Get<CircleCollider>().Enabled);
        float most = 0;
        for (float before = Place.X; !actor.IsIdle(); before = Place.X)
        {
            host.Frame();
            most = Math.Max(most, Place.X - before);
        }
        // It comes down where it should, and not with a leap at the end.
        Assert.Equal(130, Place.X, 3);
        Assert.InRange(most, 0.1f, 3);
        Assert.True(actor.Object.Get<CircleCollider>().Enabled);
        Assert.Equal(0.9f, Place.Z, 3);
    }
}
