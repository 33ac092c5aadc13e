using Desktop.Scenes;
using Engine;
using Engine.Window;

namespace Desktop;

/// <summary>Lets a scene live for a while, keeps the picture that it then shows, and can say whether it is the right one.</summary>
internal static class Photographer
{
    public static int Run(WindowHost window, TestScene scene, Options options)
    {
        for (int shot = 0; ; shot++)
        {
            while (Clock.GameTime < options.After + shot * options.Every)
            {
                options.Inputs?.Feed(window);
                if (!window.Frame())
                    return 1;
            }
            window.Advance();
            window.Paint();
            var picture = window.TakePicture();
            window.Present();
            if (options.Screenshot is { } file)
                picture.Save(options.Shots == 1 ? file : Numbered(file, shot));
            if (shot + 1 == options.Shots)
                return options.Check ? Check(scene, picture) : 0;
        }
    }

    private static string Numbered(string file, int shot) =>
        Path.Combine(Path.GetDirectoryName(file) ?? "", $"{Path.GetFileNameWithoutExtension(file)}_{shot:00}{Path.GetExtension(file)}");

    private static int Check(TestScene scene, Screenshot picture)
    {
        int passed = 0, all = 0;
        foreach (var (what, ok) in scene.Check(picture))
        {
            Console.WriteLine($"{(ok ? "ok    " : "FAILED")} {what}");
            all++;
            if (ok)
                passed++;
        }
        Console.WriteLine($"{passed} passed, {all - passed} failed");
        return passed == all && all > 0 ? 0 : 1;
    }
}
