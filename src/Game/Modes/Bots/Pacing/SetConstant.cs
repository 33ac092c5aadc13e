namespace ZyQ.Bots;

/// <summary>Draws the bot's personality, once.</summary>
public sealed class SetConstant : TreeAction
{
    /// <summary>Gets 0 to 99; the higher, the braver.</summary>
    [Authored] public Shared<int> Personality = 0;
    /// <summary>Gets 1. While it is 0, all is drawn anew.</summary>
    [Authored] public Shared<int> PersonalitySet = 0;
    /// <summary>Gets 160 to 179, for the tree to use.</summary>
    [Authored] public Shared<int> PoisonTime = 0;
    /// <summary>Gets 1, 2 or 3, for the tree to use.</summary>
    [Authored] public Shared<float> ReactionTime = 0f;

    public override void Begin()
    {
        if (PersonalitySet.Value != 0)
            return;
        Personality.Value = GameLogicProcess.RandomRange(0, 100);
        PersonalitySet.Value = 1;
        PoisonTime.Value = GameLogicProcess.RandomRange(160, 180);
        ReactionTime.Value = GameLogicProcess.RandomRange(15, 35) / 10;
    }
}
