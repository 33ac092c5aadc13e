using Desktop.Scenes;
using ZyQ;

namespace Game.Tests.Scenes;

/// <summary>Every scene that can be looked at also runs without a window, and without a word of complaint.</summary>
public class SceneTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public SceneTests()
    {
        ZyQ.GameContent.Register();
        Content.MountDefault();
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        GameScene.Reset();
        Log.Kept = false;
    }

    public static IEnumerable<object[]> Names => TestScene.Names.Select(n => new object[] { n });

    [Theory]
    [MemberData(nameof(Names))]
    public void A_scene_runs_headless(string name)
    {
        TestScene.Find(name).Build();
        host.Run(1.5);
        Assert.Empty(Log.Take(LogLevel.Warn));
    }

    [Fact]
    public void Every_line_of_the_workbook_has_its_answer()
    {
        new Workbook().Build();
        host.Frame();
        foreach (string chapter in new[] { "Lists", "Numbers", "Tables", "Account", "Events" })
        {
            host.Run(0.5);
            var page = Scene.Find("Workbook").Child("Page").Child(chapter);
            int asked = page.Child("Questions").Get<Text>().Value.Count(static letter => letter == '\n');
            int answered = page.Child("Results").Get<Text>().Value.Count(static letter => letter == '\n');
            // The last line of the lists is answered in pictures.
            Assert.Equal((chapter, asked), (chapter, answered + (chapter == "Lists" ? 1 : 0)));
            host.Key(Key.Tab);
        }
        Assert.Empty(Log.Take(LogLevel.Warn));
    }

    [Fact]
    public void The_picture_of_the_first_scene_answers_the_pointer()
    {
        new Welcome().Build();
        var picture = Scene.Find("Answers").Get<Image>();
        host.Frame();
        var place = picture.Transform.Position;
        var resting = picture.Color;
        host.Move(0, place.X, place.Y);
        host.Frame();
        Assert.True(picture.Transform.LocalScale.X > 1);
        host.Press(0, place.X, place.Y);
        host.Release(0, place.X, place.Y);
        host.Frame();
        Assert.False(resting.SameAs(picture.Color));
        host.Move(0, 1300, 740);
        host.Frame();
        Assert.Equal(1, picture.Transform.LocalScale.X);
    }
}
