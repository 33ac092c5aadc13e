namespace ZyQ;

/// <summary>Loading of the dungeon; shows how far all players are.</summary>
public class DungeonBattleGameLoading : ScreenGameLoading
{
    protected override string ScreenEvent => "ShowDungeonBattleLoadingUIEvent";

    public override float GetProcess() => Match.LoadedShare;

    /// <summary>Gives the bots of the red roster names that no human there bears.</summary>
    public void RandomAIName(game.StartRoomNtf ntf)
    {
        var names = new RandomPlayerName();
        foreach (var user in ntf.rcRed)
        {
            if (Common.IsHuman(user.userId))
                names.AddExcludeName(user.roleName);
        }
        foreach (var user in ntf.rcRed)
        {
            if (Common.IsRobot(user.userId))
                user.roleName = names.Name();
        }
    }
}
