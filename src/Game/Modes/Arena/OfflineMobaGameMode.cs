/*
 * Fills the start message with a practice roster before the normal setup reads it, and summons a
 * companion once the actors exist.
 */
namespace ZyQ;

/// <summary>The arena against bots, without a server.</summary>
public class OfflineMobaGameMode : MobaGameMode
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
