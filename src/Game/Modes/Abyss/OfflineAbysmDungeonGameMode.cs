namespace ZyQ;

/// <summary>The abyss against bots, without a server.</summary>
public class OfflineAbysmDungeonGameMode : AbysmDungeonGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo)
    {
        var roster = new PracticeRoster(ntf);
        int size = roster.PlayersPerCamp;
        roster.AddOwnCamp(ntf.rcBlue, size);
        roster.AddBots(ntf.rcRed, size);
        roster.AddBots(ntf.rcPink, size);
        roster.AddBots(ntf.rcGreen, size);
        Match.SetMatchInfoFromUserGameInfo(ntf.rcRed, ntf.rcBlue, ntf.rcPink, ntf.rcGreen);
        base.InitImpl(ntf, reBattleInfo);
    }

    protected override void InitActorsImpl()
    {
        base.InitActorsImpl();
        PracticeRoster.SummonCompanion();
    }
}
