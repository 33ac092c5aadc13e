namespace ZyQ;

/// <summary>Loading of the lobby town: heroes without skins and weapons, and nobody is entered in the match state.</summary>
public class LobbyLoading : ScreenGameLoading
{
    protected override string ScreenEvent => "LobbyLoadingUIEvent";

    public override void StartLoading(game.StartRoomNtf ntf)
    {
        IsResourceDone = false;
        // The last battle's teams would stand on the screen.
        Match.Clear();
        GameLogicProcess.InitStartRound(ntf);
        var root = GameManager.Ins;
        root.PreloadPlayerSpawnPools(ntf.rcBlue, ntf.rcRed, ntf.rcPink, ntf.rcGreen, false);
        root.gameMode?.Preload();
        loadingRes = true;
        Login.HeartBeat();
        ShowScreen();
    }
}
