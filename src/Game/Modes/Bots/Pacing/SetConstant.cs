namespace ZyQ.Bots;

/// <summary>Draws the bot's personality, once.</summary>
public sealed class SetConstant : TreeAction
{
    [Authored] public Shared<int> Personality = 0;
    [Authored] public Shared<int> PersonalitySet = 0;
    [Authored] public Shared<int> PoisonTime = 0;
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
