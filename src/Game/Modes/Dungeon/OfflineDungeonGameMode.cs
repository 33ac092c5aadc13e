namespace ZyQ;

/// <summary>The dungeon against bots, without a server.</summary>
public class OfflineDungeonGameMode : DungeonBattleGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo)
    {
        new PracticeRoster(ntf).AddOwnCamp(ntf.rcRed, DataManager.Constant.Dungeon_MaxPlayersNum);
        Match.SetMatchInfoFromUserGameInfo(ntf.rcRed, new List<game.UserGameInfo>());
        base.InitImpl(ntf, reBattleInfo);
    }
}
