/*
 * Builds the example scenes Wardrobe and Gallery in a headless game, taps their buttons and
 * compares what the widgets show with the state of the machine behind them. xUnit makes a new
 * instance for each test, so the constructor begins a fresh game and starts keeping the log, and
 * Dispose undoes both. Tap turns a widget into a touch at its middle, and WaitFor lets time pass
 * until a machine reaches a state. A tap made while the machine is still busy would test something
 * else, hence the waits between the steps.
 */
using Desktop.Scenes;
using Engine.Tests;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>The screens that designers learn the moving widgets and the actions on objects from, worked as they would be by hand.</summary>
public sealed class ExampleScreenTests : IDisposable
{
    private readonly HeadlessHost host;

    public ExampleScreenTests()
    {
        host = FreshGame.Begin();
        Log.Kept = true;
        // The result is dropped on purpose: what was logged while the game started must not count
        // among the warnings that the tests look for.
        Log.Take();
    }

    public void Dispose()
    {
        // The switch is static and would otherwise stay on for tests that run later.
        Log.Kept = false;
        GameScene.Reset();
    }

    [Fact]
    public void A_hero_is_dressed_haunts_and_shines()
    {
        new Wardrobe().Build();
        host.Run(2);
        var screen = Scene.Find("Wardrobe(Clone)");
        var machine = Machine.Find(screen, "ExampleWardrobe");
        var body = Scene.FindComponent<SkeletonAnimation>();
        // A function and not a value, because each tap changes the text and it has to be read
        // anew.
        string line() => screen.Child("Plate/Line").Get<Text>().Value;
        Assert.Equal(("Wait", "idle_BS"), (machine.ActiveState, line()));
        Assert.Equal(10, screen.Child("Clips/Window/Rows").ChildCount);

        // No time is run between the tap and the checks, so the new skin, the text and the
        // material must be in place when Tap returns.
        Tap(screen.Child("Skin"));
        Assert.StartsWith("Torvin looks", line());
        Assert.Equal("Skin_Torvin_02", body.Materials[0].GetTexture(Material.MainTexture).Name);
        Assert.Equal("Gilded", screen.Child("Plate").Get<Image>().Material.Name);
        WaitFor(machine, "Wait");
        // The gilding lasts as long as the action: back in Wait the plate has no material of its
        // own.
        Assert.Null(screen.Child("Plate").Get<Image>().Material);

        Tap(screen.Child("Ghost"));
        Assert.All(body.Materials, static m => Assert.Equal(Shader.Ghost, m.Shader));
        Assert.False(screen.Child("Near").Active);
        WaitFor(machine, "Wait");
        Assert.True(screen.Child("Near").Active);

        Tap(screen.Child("Shine"));
        Assert.True(body.Child("Shine").Get<ParticleSystem>().IsAlive());
        // The button is locked while its effect plays and is free again once the machine is back
        // in Wait.
        Assert.False(screen.Child("Shine").Get<Button>().Enabled);
        WaitFor(machine, "Wait");
        Assert.True(screen.Child("Shine").Get<Button>().Enabled);

        Tap(screen.Child("Write"));
        host.Frame();
        Assert.Contains("address", line());
        // Single fails on no warning as well as on two, so the tap on Write must warn exactly once
        // and the steps before it not at all.
        Assert.Single(Log.Take(LogLevel.Warn));
    }

    [Fact]
    public void Carousel_star_and_choice_show_the_same_hero()
    {
        new Gallery().Build();
        host.Run(1);
        var screen = Scene.Find("Gallery(Clone)");
        Tap(screen.Child("Right"));
        host.Run(3);
        Assert.Equal("Wrenna", screen.Child("Name").Get<Text>().Value);
        // Wrenna has index 1 in the list, and the chart's value at the same index is full.
        Assert.Equal((1, 1f), (screen.Child("Choice").Get<Dropdown>().Value, screen.Child("Chart").Get<TFTRadarChart>().values[1]));
        // Now the other way round: the list is set from code, and the name has to follow to entry
        // 4.
        screen.Child("Choice").Get<Dropdown>().Value = 4;
        host.Run(2);
        Assert.Equal("Vesk", screen.Child("Name").Get<Text>().Value);
        Assert.Empty(Log.Take(LogLevel.Warn));
    }

    [Fact]
    public void The_guide_lets_only_one_button_be_touched_and_the_bar_grows()
    {
        new Gallery().Build();
        host.Run(1);
        var screen = Scene.Find("Gallery(Clone)");
        var machine = Machine.Find(screen, "ExampleTraining");
        Tap(screen.Child("Guide"));
        // While the guide is on, this tap must be swallowed. The machine stays in Guided, and the
        // tap on Train is the one that gets through.
        Tap(screen.Child("Right"));
        Assert.Equal("Guided", machine.ActiveState);
        Tap(screen.Child("Train"));
        Assert.False(screen.Child("Lamp").Active);
        host.Run(2);
        Assert.Equal(("Rest", "Level 1   20 of 150"), (machine.ActiveState, screen.Child("Level").Get<Text>().Value));
        Assert.Equal(20 / 150f, screen.Child("Bar/Fill").Get<Image>().Fill, 0.001f);
    }

    private void Tap(SceneObject button)
    {
        // Takes the middle of the rectangle, which need not be the object's position, and uses its
        // world coordinates as the place of the touch.
        var place = button.Rect.ToWorld(new Vec3(button.Rect.Rect.Centre.X, button.Rect.Rect.Centre.Y));
        host.Tap(place.X, place.Y);
    }

    private void WaitFor(Machine machine, string state)
    {
        // Waits at most 60 steps of 0.1, about 6 seconds. The check after the loop turns a state
        // that isn't reached into a failure instead of an endless wait.
        for (int i = 0; i < 60 && machine.ActiveState != state; i++)
            host.Run(0.1f);
        Assert.Equal(state, machine.ActiveState);
    }
}
