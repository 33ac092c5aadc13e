/*
 * Checks effects both in a loaded match and on bare scene objects. The match tests trigger a
 * blast, a blow or a respawn and watch the camera, the bush or the effect pool over the following
 * frames. The others move a parent or an emitter between frames to see which effects stay behind
 * and which come along, and reset App at the end because they create their own host.
 */
using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class EffectTests
{
    [Fact]
    public void A_blast_in_view_shakes_the_running_battle_for_a_moment()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        match.Play(1);
        var me = match.Root.mainPlayer;
        var camera = match.Root.mainCamera.Transform;
        // Measured locally, so that the camera's travel with the hero does not count as shaking.
        var rest = camera.LocalPosition;

        // A blast 1500 units away is out of view and must not move the camera at all. One at 60
        // shakes it by 2 to 16 units, and it is back at rest within the 40 frames, about two
        // thirds of a second.
        Assert.Equal(0, Shake(new Vec2(1500, 0)));
        Assert.InRange(Shake(new Vec2(60, 0)), 2, 16);
        Assert.True(camera.LocalPosition.Near(rest));

        float Shake(Vec2 from)
        {
            ObjectPool.CreateParticleEffect("FX_Bomb", me.Transform.Position.XY + from);
            float most = 0;
            for (int i = 0; i < 40; i++)
            {
                match.Host.Frame(1 / 60f);
                most = Math.Max(most, (camera.LocalPosition - rest).Length);
            }
            return most;
        }
    }

    [Fact]
    public void A_blow_cuts_the_bush_that_somebody_hides_in()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var me = match.Root.mainPlayer;
        var bush = GrassManager.Ins.allGrasses[0];
        // Stands 20 units left of the bush's centre, so he is hidden in it and his blow to the
        // right hits it.
        me.Pos = bush.LogicPos - new FixVector2(20, 0);
        match.Play(0.3);
        Assert.True(me.IsHideInGrass);
        GameLogicProcess.Attack(Vec2.Zero, Vec2.Right);
        Assert.True(match.PlayUntil(() => bush.IsDead, 1));
        match.Play(DataManager.Constant.Fr__ThickBare + 1);
        Assert.False(me.IsHideInGrass);
    }

    /// <summary>Effects go back to their pool by themselves, and the next hero shines in what another one wore.</summary>
    [Fact]
    public void Heroes_who_come_back_together_all_shine()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var shine = ObjectPool.mainPool.GetPrefabPool("Gen_Hero_Appear");
        // Waits for the effects from the start of the match to return to their pool; otherwise
        // they would be counted below.
        Assert.True(match.PlayUntil(() => shine._spawned.Count == 0, 5));
        // Turning the order round lets heroes receive effects that others wore before. The type
        // argument selects LINQ's Reverse, which leaves the source list as it is.
        var heroes = ActorManager.GetPlayers().Reverse<Player>().ToList();
        foreach (var hero in heroes)
            hero.Respawn(hero.spawnPoint);
        Assert.Equal(heroes.Count, shine._spawned.Count);
    }

    [Fact]
    public void Effects_keep_to_their_places_while_their_parents_move()
    {
        var host = new HeadlessHost();
        var parent = new SceneObject("Parent");
        var left = new SceneObject("Left");
        var raised = new SceneObject("Raised");
        left.SetParent(parent);
        raised.SetParent(parent);
        left.Add<ParticleNoFollowParentPosition>();
        raised.Add<ParticleTransfrom>().position = new Vec3(0, 30);
        // The second round shows that switching the parent on again takes up a new place instead
        // of the old one. With a start of 100, the parent moves on to 180 while the effects stay
        // at 100, one of them 30 higher.
        foreach (float start in new[] { 100f, 500f })
        {
            parent.SetActive(false);
            Assert.Equal(-10000, left.Transform.Position.X);
            parent.Transform.Position = new Vec3(start, 50);
            // Wipes the offset, so the 30 units can only come from the component.
            raised.Transform.LocalPosition = Vec3.Zero;
            parent.SetActive(true);
            host.Frame();
            parent.Transform.Position = new Vec3(start + 80, 50);
            host.Frame();
            Assert.True(left.Transform.Position.Near(new Vec3(start, 50)));
            Assert.True(raised.Transform.Position.Near(new Vec3(start, 80)));
        }
        App.Reset();
    }

    [Fact]
    public void Particles_can_be_held_at_their_emitter()
    {
        var host = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
        var particles = new SceneObject("Fire").Add<ParticleSystem>();
        particles.Def = Assets.Load<ParticleDef>("FireBurst");
        particles.Play();
        particles.Object.Add<ParticleFollowParentPosition>();
        host.Frame();
        // Particles already in flight must move along too, and none may spread from the emitter's
        // centre.
        particles.Transform.Position = new Vec3(300, 50);
        host.Frame();
        Assert.True(particles.ParticleCount > 9);
        foreach (var particle in particles.Quads)
            Assert.Equal(new Vec2(300, 50), particle.Centre);
        App.Reset();
    }
}
