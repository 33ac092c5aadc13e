namespace ZyQ;

/// <summary>The battles that the player has kept, the latest first.</summary>
public class RecordsScreen : Component
{
    /// <summary>Copied for each battle.</summary>
    [Authored] public RecordRow row;

    /// <summary>Says how a battle gets here.</summary>
    [Authored] public SceneObject emptySign;

    /// <summary>Seen where there are more than the list shows at once.</summary>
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
        var rows = row.Object.Parent;
        float pitch = row.Object.Rect.Rect.Height + rows.Get<ListLayout>().Spacing.Y;
        bar.SetActive(count * pitch > rows.Parent.Rect.Rect.Height);
    }
}
