namespace Server;

/// <summary>What came of battles. Each ends for its players at once, and pays them as soon as the disk takes it.</summary>
internal sealed class Outcomes(World world)
{
    private readonly Queue<(BattleOutcome Outcome, int[] Players)> unpaid = new();

    /// <summary>Since the last commit.</summary>
    private readonly List<(BattleOutcome Outcome, int[] Players)> paid = [];

    public void Take()
    {
        while (world.Battles.TryTake(out var outcome))
        {
            if (outcome.HasCome || outcome.IsDifferent)
                world.DoAndTell(() => world.Matches.Hear(outcome), "news of a battle");
            else
                unpaid.Enqueue((outcome, world.Matches.End(outcome)));
        }
        while (world.Trouble == game.ErrorCode.ec_none && unpaid.TryPeek(out var next))
        {
            bool isDone = world.DoAndTell(() => world.Matches.Pay(next.Outcome, next.Players), "outcome");
            if (!isDone && world.Trouble != game.ErrorCode.ec_none)
                return;
            paid.Add(unpaid.Dequeue());
        }
    }

    /// <summary>The disk has it all, or nothing: then it is done again.</summary>
    public void Commit(bool isStored)
    {
        foreach (var each in paid)
        {
            if (isStored)
                world.Matches.Forget(each.Outcome);
            else
                unpaid.Enqueue(each);
        }
        paid.Clear();
    }
}
