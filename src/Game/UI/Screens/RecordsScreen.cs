namespace ZyQ;

/// <summary>The battles that the player has kept, the latest first.</summary>
public class RecordsScreen : Component
{
    /// <summary>Copied for each battle.</summary>
    [Authored] public RecordRow row;

    /// <summary>Says how a battle gets here.</summary>
    [Authored] public SceneObject emptySign;

    [Authored] public SceneObject bar;

    private readonly List<SceneObject> made = new();

    protected override void OnActivated() => ShowRows();

    private void ShowRows()
    {
        foreach (var old in made)
            old.Destroy();
        made.Clear();
        int count = GameManager.Ins.GetReplayInfoCount();
        for (int i = count - 1; i >= 0; i--)
        {
            var copy = Scene.Clone(row.Object, row.Object.Parent);
            made.Add(copy);
            copy.SetActive(true);
            copy.Get<RecordRow>().Show(GameLogicProcess.replayList.replayInfos[i], ShowRows);
        }
        emptySign.SetActive(count == 0);
        bar.SetActive(count > 0);
    }
}
