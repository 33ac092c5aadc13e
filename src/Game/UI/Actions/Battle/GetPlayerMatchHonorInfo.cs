/*
 * Looks up one player of a camp by his place in the match list and reads his honours from the
 * battle statistics. Enter finds him, the first Store pairs each statistic with a flag and an
 * honour, and the second writes both the flag and the row in the shared table. The rows therefore
 * describe the last player stored.
 */
namespace ZyQ;

/// <summary>The honours that a player has won in the match. They are also marked in the table SingleHonorConfig, for screens that list them.</summary>
public class GetPlayerMatchHonorInfo : MachineAction
{
    [Authored] public Param<Camp> camp = new();

    /// <summary>Counts from 1.</summary>
    [Authored] public Param<int> index = new();

    /// <summary>
    /// These flags are results. They are written only when the player's actor is found; otherwise
    /// they keep their former values.
    /// </summary>
    [Authored] public Param<bool> isThreeKillFlag = new();
    [Authored] public Param<bool> isFourKillFlag = new();
    [Authored] public Param<bool> isFiveKillFlag = new();
    [Authored] public Param<bool> isSuperGodFlag = new();
    [Authored] public Param<bool> isMostAsstFlag = new();
    [Authored] public Param<bool> isMostKillFlag = new();
    [Authored] public Param<bool> isMostAttackHurtFlag = new();
    [Authored] public Param<bool> isMostIncreaseHPFlag = new();
    [Authored] public Param<bool> isMostAddForceFlag = new();

    /// <summary>Never sent: screens go on by FINISHED.</summary>
    [Authored] public MachineEvent successEvent;

    /// <summary>There is no such player in the match.</summary>
    [Authored] public MachineEvent failEvent;

    public override void Enter()
    {
        // The list counts from 0, so index 1 reads entry 0. An entry whose user has no living
        // actor sends no failEvent; the action just finishes.
        if (Match.GetMatchInfo(camp.Value, index.Value - 1) is not { } info)
            Send(failEvent);
        else if (ActorManager.GetUser(info.matchUserInfo.userId).Alive() is { } player)
            Store(player.Object);
        Finish();
    }

    private void Store(SceneObject player)
    {
        Store(player, StatField.ThreeKill, isThreeKillFlag, SingleHonor.ThreeKill);
        Store(player, StatField.FourKill, isFourKillFlag, SingleHonor.FourKill);
        Store(player, StatField.FiveKill, isFiveKillFlag, SingleHonor.FiveKill);
        // The flag names differ from the statistics here and below: isSuperGodFlag takes ZorVane,
        // isMostAttackHurtFlag takes MostHero and isMostIncreaseHPFlag takes MostTreat.
        Store(player, StatField.ZorVane, isSuperGodFlag, SingleHonor.ZorVane);
        Store(player, StatField.Assist, isMostAsstFlag, SingleHonor.Assist);
        Store(player, StatField.MostKill, isMostKillFlag, SingleHonor.MostKill);
        Store(player, StatField.MostHero, isMostAttackHurtFlag, SingleHonor.MostHero);
        Store(player, StatField.MostTreat, isMostIncreaseHPFlag, SingleHonor.MostTreat);
        Store(player, StatField.MostForce, isMostAddForceFlag, SingleHonor.MostForce);
    }

    private static void Store(SceneObject player, StatField field, Param<bool> flag, SingleHonor honor)
    {
        bool isWon = BettleField.GetBoolValue(player, (int)field);
        // A lost honour is written as false as well, which clears what an earlier player left in
        // the flag and the row. An honour without a row sets only the flag.
        flag.Value = isWon;
        if (DataManager.GameData.GetSingleHonorConfigBySingleHonor(honor) is { } row)
            row.lsGet = isWon;
    }
}
