/*
 * Builds a grid of buttons, one for each sound, that play through two shared sources. Effects go
 * to the single one and pieces under Music/ to the looping one, so an effect can be heard over the
 * music without ending it.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>A key for each sound of the game. The music goes on until another piece is chosen.</summary>
public sealed class Sounds : TestScene
{
    private const int Columns = 6;
    private const float Width = 208, Height = 44;

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Background = new Color(0.17f, 0.13f, 0.25f);
        var canvas = NewCanvas();
        var single = new SceneObject("Single").Add<AudioSource>();
        var music = new SceneObject("Music").Add<AudioSource>();
        music.Loop = true;
        int at = 0;
        foreach (string name in Assets.Names("sound"))
        {
            var clip = Assets.Load<AudioClip>(name)!;
            var key = Assets.Instantiate(Assets.Load<Template>("Kit/Button")!, canvas);
            // Six to a row, filled from the top left: button 7 is in column 1 of the second row,
            // at (-324, 295). The division of whole numbers gives the row.
            key.Rect!.Anchored = new Vec2((at % Columns - (Columns - 1) * 0.5f) * (Width + 8), 345 - at / Columns * (Height + 6));
            key.Rect.SizeDelta = new Vec2(Width, Height);
            // Cuts the folder off; a name without a slash stays whole, as IndexOf then gives -1.
            key.GetInChildren<Text>()!.Value = name[(name.IndexOf('/') + 1)..].Replace('_', ' ');
            key.Get<Button>()!.Clicked.Add(() => Play(clip, single, music));
            at++;
        }
    }

    private static void Play(AudioClip clip, AudioSource single, AudioSource music)
    {
        if (!clip.Path.StartsWith("Music/", StringComparison.Ordinal))
        {
            single.PlayOnce(clip);
            return;
        }
        // Has to be asked before Stop, which ends the playing. The key of the piece that is
        // running thus only stops it, and a second press starts it again.
        bool isNew = music.Clip != clip || !music.IsPlaying;
        music.Stop();
        music.Clip = clip;
        if (isNew)
            music.Play();
    }
}
