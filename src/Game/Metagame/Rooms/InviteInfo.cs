namespace ZyQ;

/// <summary>Somebody asks the player into his room.</summary>
[Scripted]
public class InviteInfo
{
    public int userId;
    public int level;
    public int roleIcon;
    public string roleName;
    public int roleFrame;
    public int coutryIcon;
    public string roomId;
    public game.RoomType roomType;
    public game.GameMode gameMode;
    public int seasonScore;
    public bool isHaveForcePass;
}
