namespace ZyQ;

/// <summary>The force rite against bots, without a server.</summary>
public class OfflineForceRiteGameMode : ForceRiteGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo)
    {
        PracticeRoster.FillTwoCamps(ntf);
        base.InitImpl(ntf, reBattleInfo);
    }

    protected override void InitActorsImpl()
    {
        base.InitActorsImpl();
        PracticeRoster.SummonCompanion();
    }
}
