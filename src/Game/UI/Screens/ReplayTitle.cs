namespace ZyQ;

/// <summary>On a text that would be wrong over a battle that is long over.</summary>
public class ReplayTitle : Component
{
    [Authored] public int battleText;
    [Authored] public int replayText;

    protected override void OnActivated() => Languages.Follow(Get<Text>(), GameLogicProcess.IsReplaying ? replayText : battleText);
}
