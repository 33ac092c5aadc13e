namespace Engine.Tests;

public class CharacterTests : IDisposable
{
    private const string Sheet = """
        page: [p, 0, 0, 8, 8]
        size: [8, 8]
        parts:
          body: { page: [p, 0, 0, 8, 8], size: [8, 8], pivot: [0.5, 0] }
          face_b: { page: [p, 8, 0, 8, 8], size: [4, 4] }
          face_s: { page: [p, 16, 0, 8, 8], size: [4, 4] }
          sword: { page: [p, 24, 0, 8, 8], size: [2, 20], pivot: [0.5, 0] }
        """;

    private const string Skin = """
        page: [p, 32, 0, 8, 8]
        size: [8, 8]
        parts: { body: { page: [p, 32, 0, 8, 8], size: [8, 8], pivot: [0.5, 0] } }
        """;

    private const string Character = """
        prefix: Hero
        turnLength: 0.05
        materials: { Body: Sheet }
        bones:
          Hips: { at: [0, 0, 10] }
          Hand: { on: Hips, at: [3, -6, 0] }
        slots:
          body: { on: Hips, from: Body }
          face: { on: Hips, from: Body, at: [4, 0, 5], arc: 100 }
          sword: { on: Hand, from: Body, style: Stick }
        clips:
          idle: { length: 1, loop: true, keys: { Hips.at: { 0: [0, 0, 0], 0.5: [0, 0, 4] } } }
          walk: { length: 0.5, loop: true, keys: { Hand.at: { 0: [4, 0, 0], 0.5: [-4, 0, 0] } } }
          attack1: { length: 0.4, keys: { Hand.turn: { 0: [0, 0, 0], 1: [0, 90, 0] } } }
        """;

    private readonly HeadlessHost host = new();
    private readonly TestPack pack = new(
        TestPack.Yaml("sprite", "Sheet", Sheet),
        TestPack.Yaml("sprite", "Skin", Skin),
        TestPack.Yaml("clips", "Hero", Character),
        TestPack.Yaml("clips", "Boss", "use: Hero\nprefix: Boss\nsize: 2\nclips: { attack1: { length: 0.9 }, walk: none }"));
    private readonly SkeletonAnimation body;

    public CharacterTests()
    {
        body = new SceneObject("hero").Add<SkeletonAnimation>();
        body.Clips = Assets.Load<ClipSet>("Hero");
    }

    public void Dispose()
    {
        App.Reset();
        pack.Dispose();
    }

    [Theory]
    [InlineData("Hero_I_B", 1f, true)]
    [InlineData("Hero_W_TBS_M", 0.5f, true)]
    [InlineData("Hero_attack1_TS", 0.4f, false)]
    [InlineData("attack1_TS", 0.4f, false)]
    [InlineData("Hero_TN_B_BBS_M", 0.05f, false)]
    [InlineData("Hero_TN_BS_B", 0.05f, false)]
    public void One_action_gives_clips_for_all_headings(string clip, float length, bool loop)
    {
        Assert.Equal((length, loop), (body.Length(clip), body.IsLoop(clip)));
    }

    [Fact]
    public void A_missing_clip_has_no_length_and_says_so_once()
    {
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        Assert.Equal(0, body.Length("Hero_W_T_M") + body.Length("Hero_W_T_M"));
        body.Play("Hero_W_T_M");
        Assert.False(body.IsPlaying);
        Assert.Single(Log.Take(LogLevel.Warn));
    }

    [Fact]
    public void A_character_built_on_another_changes_only_what_it_writes()
    {
        var boss = Assets.Load<ClipSet>("Boss")!;
        Assert.Equal((0.9f, 1f), (boss.Length("Boss_attack1_S"), boss.Length("Boss_I_S")));
        Assert.False(boss.Has("Boss_W_S"));
    }

    /// <summary>The game shows attacks to the left by mirroring the object, walks by clips of their own. Both have to look alike.</summary>
    [Fact]
    public void A_mirrored_object_shows_the_same_body_as_a_clip_to_the_left()
    {
        Pose("Hero_attack1_BS", Rot.FromEuler(new Vec3(0, 180, 0)));
        var mirrored = Corners();
        Pose("Hero_attack1_BS_M", Rot.Identity);
        var drawn = Corners();
        Assert.Equal(drawn.Length, mirrored.Length);
        for (int i = 0; i < drawn.Length; i++)
            Assert.True((drawn[i].XY - mirrored[i].XY).Length < 0.001f, $"{drawn[i]} and {mirrored[i]}");
    }

    [Theory]
    [InlineData("_B", 8, true)]
    [InlineData("_BBS", 8, true)]
    [InlineData("_S", 16, true)]
    [InlineData("_TS", 0, false)]
    public void Each_heading_takes_the_nearest_picture_and_hides_what_looks_away(string heading, int pageX, bool seen)
    {
        Pose("Hero_I" + heading, Rot.Identity);
        var faces = body.Quads.ToArray().Where(static q => q.Texture.PageX is 8 or 16).ToArray();
        Assert.Equal(seen ? 1 : 0, faces.Length);
        if (seen)
            Assert.Equal(pageX, faces[0].Texture.PageX);
    }

    [Fact]
    public void What_is_nearer_to_the_viewer_is_drawn_later()
    {
        Pose("Hero_I_S", Rot.Identity);
        Assert.Equal(24, body.Quads[^1].Texture.PageX);
        Pose("Hero_I_S_M", Rot.Identity);
        Assert.Equal(24, body.Quads[0].Texture.PageX);
    }

    [Fact]
    public void A_queued_clip_waits_for_the_end_of_the_running_pass()
    {
        body.Play("Hero_W_S");
        host.Run(0.6, 0.1f);
        var next = body.PlayQueued("Hero_attack1_S")!;
        next.Speed *= 2;
        host.Run(0.3, 0.1f);
        Assert.Equal("Hero_W_S", body.Current!.Name);
        host.Frame(0.15f);
        Assert.Same(next, body.Current);
        Assert.Equal(0.1f, next.Time, 0.001f);
        host.Run(0.3, 0.1f);
        Assert.False(body.IsPlaying);
        Assert.Equal(1, body.Current!.NormalisedTime);
    }

    [Fact]
    public void Switched_off_it_keeps_its_pose_and_stays_in_sight()
    {
        body.Play("Hero_I_S");
        host.Run(0.3);
        body.Enabled = false;
        var before = Corners();
        host.Run(0.3);
        Assert.True(Corners().SequenceEqual(before));
        Assert.Contains(body, Renderer.All);
        body.Enabled = true;
        host.Run(0.3);
        Assert.False(Corners().SequenceEqual(before));
    }

    [Fact]
    public void A_skin_changes_the_pictures_that_it_has()
    {
        Pose("Hero_I_B", Rot.Identity);
        var material = body.BaseMaterials[0].Copy();
        material.SetTexture(Material.MainTexture, Assets.Load<Texture>("Skin"));
        body.Replace(body.BaseMaterials[0], material);
        Assert.Equal([8, 24, 32], body.Quads.ToArray().Select(static q => q.Texture.PageX).Order());
        body.Replace(body.BaseMaterials[0], null);
        Assert.Equal([0, 8, 24], body.Quads.ToArray().Select(static q => q.Texture.PageX).Order());
    }

    [Fact]
    public void Objects_follow_bones()
    {
        body.Play("Hero_I_S");
        var hand = body.Bone("Hand")!;
        Assert.Null(body.Bone("Tail"));
        host.Run(0.5);
        Assert.Equal(3, hand.Transform.Position.X, 0.01f);
        Assert.Equal(10 + 4 - 6 * 0.45f, hand.Transform.Position.Y, 0.1f);
    }

    [Fact]
    public void A_moving_character_allocates_nothing()
    {
        body.Play("Hero_W_S");
        Step();
        body.Play("Hero_I_S");
        Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            body.Play(i % 20 < 10 ? "Hero_W_S" : "Hero_I_S");
            Step();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Step()
        {
            ((IAnimated)body).Advance(0.016f);
            _ = body.Quads.Length;
        }
    }

    private void Pose(string clip, Rot rotation)
    {
        body.Transform.LocalRotation = rotation;
        body.Stop();
        body.Play(clip);
        host.Run(0.2);
        body.Current!.NormalisedTime = 0.5f;
        body.SetSpeed(0);
        host.Frame();
        body.SetSpeed(1);
    }

    private Vec3[] Corners()
    {
        var found = new List<Vec3>();
        foreach (ref readonly var quad in body.Quads)
        {
            found.Add(body.Transform.ToWorld(quad.LowerLeft));
            found.Add(body.Transform.ToWorld(quad.UpperRight));
        }
        return [.. found];
    }
}
