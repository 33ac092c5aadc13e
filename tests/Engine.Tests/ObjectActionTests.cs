/*
 * Runs small machines written as text against a screen with three children, A, B and C, and checks
 * what their actions did to the scene. A test usually starts a machine in state A, looks at the
 * objects, sends Go and looks again, because several actions undo their work when their state is
 * left. Mistakes are read from the log, since neither building nor running a machine throws for
 * them here.
 */
namespace Engine.Tests;

/// <summary>Actions that show, make, move and switch scene objects, worked through machines as authors write them.</summary>
public class ObjectActionTests : ActionTests
{
    /// <summary>
    /// Gives A, B and C an Inner child each, so that tests can tell hiding an object from hiding
    /// something below it.
    /// </summary>
    public ObjectActionTests()
    {
        foreach (string name in new[] { "A", "B", "C" })
            new SceneObject("Inner").SetParent(Add(name));
    }

    private SceneObject Add(string name)
    {
        var made = new SceneObject(name);
        made.SetParent(screen);
        return made;
    }

    /// <summary>
    /// Lists the active children of the screen in order, with a minus after a name whose Inner is
    /// switched off. "AB-C" means that all three are shown and only B's Inner is off.
    /// </summary>
    private string Shown() => string.Concat(screen.Children.Where(static c => c.Active).Select(static c => c.Name + (c.Child("Inner")?.SelfActive == true ? "" : "-")));

    /// <summary>
    /// The second text is what shows while state A lasts, the third what shows after it is left.
    /// With names A and C reversed, both are hidden, but resetOnExit brings back only C, the last
    /// name, hence "BC". The unknown child X and the Camera that A lacks are passed over without an
    /// error.
    /// </summary>
    [Theory]
    [InlineData("ActivateSceneObjectChildren childNames=[\"A\", \"X\", \"B\"] activate=false", "C", "C")]
    [InlineData("ActivateSceneObjectChildren childNames=$names isReverse=true resetOnExit=true", "B", "BC")]
    [InlineData("ActivateSceneObjectChild childName=\"B\" activate=false resetOnExit=true", "AC", "ABC")]
    [InlineData("ActivateSceneObjectChild childName=\"B/Inner\" activate=false recursive=false", "AB-C", "AB-C")]
    [InlineData("ActivateSceneObjects actingObjects=[@A, @C] activate=false", "B", "B")]
    [InlineData("EnableChildComponent childName=\"A\" componentName=\"Camera\"", "ABC", "ABC")]
    public void What_is_below_is_shown_and_hidden(string action, string during, string after)
    {
        var machine = Run($"""
              var names : text[] = ["A", "C"]
              state A
                {action}
                on Go -> B
              state B
            """);
        Assert.Equal(during, Shown());
        machine.Send("Go");
        Assert.Equal(after, Shown());
        Assert.Empty(Log.Take(LogLevel.Error));
    }

    [Fact]
    public void A_component_is_switched_for_as_long_as_its_state_lasts()
    {
        // The camera starts disabled, so being enabled in state A and disabled after Go can only
        // come from the action. Toggle is a known class that the screen has no component of, so
        // the failure comes when state B runs and not at the build.
        var camera = screen.Add<Camera>(enabled: false);
        var machine = Run("""
              state A
                EnableComponent componentName="Camera"
                SetCameraOrthographicSize orthoGraphicSize=3
                on Go -> B
              state B
                EnableComponent componentName="Toggle"
            """);
        Assert.Equal((true, 3f), (camera.Enabled, camera.Size));
        machine.Send("Go");
        Assert.False(camera.Enabled);
        Assert.Contains("Missing FsmComponent!", Assert.Single(Log.Take(LogLevel.Error)));
    }

    [Fact]
    public void A_class_that_nobody_knows_is_told_at_the_build() => Assert.Contains("no component is called 'Camra'", Mistake("EnableComponent componentName=\"Camra\""));

    /// <summary>
    /// Builds a machine with this one action and returns the error it logs; fails unless there is
    /// exactly one.
    /// </summary>
    private static string Mistake(string action)
    {
        MachineDef.Build(ContentNode.FromBytes(MachineText.Compile($"machine Screen\n  state A\n    {action}", "Screen.txt")));
        return Assert.Single(Log.Take(LogLevel.Error));
    }

    [Fact]
    public void A_copy_takes_the_place_it_is_told()
    {
        // With the screen at X 5, B is at world X 5 too. The copy is placed at world X 0, so its
        // local X under B has to be -5.
        screen.Transform.LocalPosition = new Vec3(5, 0);
        var machine = Run("""
              var made : sceneObject
              var first : sceneObject
              state A
                CreateObjectEx actingObject=@A parent=@B storeObject=$made activate=false
                on FINISHED -> B
              state B
                GetFirstChild actingObject=@C storeChild=$first
                DestroyChildren actingObject=@C
            """);
        var made = (SceneObject)machine.Variable("made")!.Raw!;
        Assert.Equal((screen.Child("B"), false, 0f, -5f), (made.Parent, made.SelfActive, made.Transform.Position.X, made.Transform.LocalPosition.X));
        Assert.Equal(0, screen.Child("C")!.ChildCount);
        // GetFirstChild ran before DestroyChildren, so the variable was given C's Inner; once that
        // is destroyed, it reads as null.
        Assert.Null(machine.Variable("first")!.Raw);
    }

    [Fact]
    public void Children_with_a_delay_live_on_until_it_is_over()
    {
        Run("  state A\n    DestroyChildren actingObject=owner delay=0.5");
        host.Run(0.4);
        // At 0.4 of the 0.5 seconds the children are still there; 0.2 later the delay is over.
        Assert.Equal(3, screen.ChildCount);
        host.Run(0.2);
        Assert.Equal(0, screen.ChildCount);
    }

    [Fact]
    public void A_template_gives_back_a_variable_and_takes_objects_by_name()
    {
        using var pack = new TestPack(
            ("machine", "Cell", MachineText.Compile("""
                template Cell
                  var place : sceneObject
                  var found : text
                  var list : int[] = [4, 5]
                  state A
                    GetProperty target=$place path="Transform.LocalPosition.X" storeValue=$found
                    on FINISHED -> Done
                  state Done end
                """, "Cell.txt")));
        // A second object called A, at X 7 below B. The template is given the outer A as place but
        // the inner one in referenceObjects, and the text "7" shows that the referenced object of
        // the same name wins.
        var stranger = new SceneObject("A");
        stranger.SetParent(screen.Child("B"));
        stranger.Transform.LocalPosition = new Vec3(7, 0);
        var machine = Run("""
              var text : text
              var list : int[]
              state A
                CallFsm template=template("Cell") { place=@A } variableName="found" storeValue=$text referenceObjects=[@B/A] finishEvent=Next
                on Next -> B
              state B
                CallFsm template=template("Cell") variableName="list" storeArray=$list finishEvent=Next
                on Next -> C
              state C
            """);
        // Reaching C needs a Next from both calls, so this also proves that each template run
        // ended.
        Assert.Equal(("C", "7"), (machine.ActiveState, machine.Variable("text")!.Text));
        Assert.Equal(2, machine.Variable("list")!.Length);
    }
}
