namespace ZyQ;

/// <summary>Lets a piece of music run in place of the one before; none ends it. The piece that already runs goes on.</summary>
public class PlayMusic : MachineAction
{
    [Authored] public Param<string> clip = "";

    /// <summary>The music of the map that is played on.</summary>
    [Authored] public bool ofMap;

    public override void Enter()
    {
        Finish();
        if (UIManager.Ins.Alive()?.BGMAudioSource.Alive() is not { } source)
            return;
        string name = ofMap ? MapMusic : clip.Value;
        var piece = string.IsNullOrEmpty(name) || !Assets.Exists("sound", name) ? null : Assets.Load<AudioClip>(name);
        bool isThere = piece.Alive() is not null;
        if (isThere && piece == source.Clip && source.IsPlaying)
            return;
        source.Stop();
        source.Clip = piece;
        source.Loop = true;
        if (isThere)
            source.Play();
    }

    private static string MapMusic =>
        GameManager.Ins.Alive()?.gameMode is { } mode && DataManager.GameData.GetMapConfigById(mode.mapId)?.BGM is { Length: > 0 } name ? "Music/" + name : "";
}
