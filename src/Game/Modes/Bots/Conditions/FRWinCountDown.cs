namespace ZyQ.Bots;

/// <summary>Whether a side counts down to its victory by force.</summary>
public sealed class FRWinCountDown : BotCondition<AnimActorBase>
{
    /// <summary>The enemy's side; off, the own.</summary>
    [Authored] public Shared<bool> isEnemy = false;

    protected override bool Holds()
    {
        Camp camp = !isEnemy.Value ? actor.camp : actor.camp == Camp.Blue ? Camp.Red : Camp.Blue;
        return GameManager.Ins.gameMode is ForceRiteGameMode mode && mode.IsWinCountDown(camp);
    }
}
