namespace ZyQ;

/// <summary>Keeps the battle that has just been fought, to be watched again.</summary>
public class KeepButton : Component
{
    private const int KeepText = 182;
    private const int KeptText = 183;

    [Authored] public Text label;

    protected override void OnStart() => Get<Button>().Clicked.Add(() => Show(GameLogicProcess.SaveBattleRecord(GameLogicProcess.NewRecordName())));

    protected override void OnActivated() => Show(isKept: false);

    private void Show(bool isKept)
    {
        Get<Button>().Interactable = !isKept;
        Languages.Follow(label, isKept ? KeptText : KeepText);
    }
}
