namespace ZyQ;

/// <summary>The slot of one kind of command: what the player asked for since the last send.</summary>
public class GameCommond
{
    public int sortIdx;
    public game.GameCmd gameCmd;
    public bool valid;
}
