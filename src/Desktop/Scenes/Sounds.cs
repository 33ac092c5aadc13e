using Engine;

namespace Desktop.Scenes;

/// <summary>One sound after another over music, each with its name; a click repeats the last.</summary>
public sealed class Sounds : TestScene
{
    private static readonly string[] Paths = ["UI/Click", "Battle/Swing", "Battle/Hit", "Example/Coin"];

    private AudioSource source;
    private Text title;
    private int next;

    public override void Build()
    {
        new SceneObject("Camera").Add<Camera>().Background = new Color(0.14f, 0.14f, 0.2f);
        var canvas = NewCanvas();
        source = canvas.Add<AudioSource>();
        title = NewElement<Text>(canvas, "Title", 0, 0, 900, 80);
        title.FontSize = 40;
        var button = title.Object.Add<Button>();
        button.Clicked.Add(() => source.PlayOnce(source.Clip));
        source.Repeat(0.2f, 1.2f, PlayNext);

        var music = new SceneObject("Music").Add<AudioSource>();
        music.Clip = Assets.Load<AudioClip>("Example/Tune");
        music.Loop = true;
        music.Volume = 0.3f;
        music.Play();
    }

    private void PlayNext()
    {
        string path = Paths[next++ % Paths.Length];
        source.Clip = Assets.Load<AudioClip>(path);
        title.Value = $"{path}   {source.Clip.Alive()?.Length:0.00} s";
        source.PlayOnce(source.Clip);
    }
}
