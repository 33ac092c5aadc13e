using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>A bar that says how far a goal is, and beside it the one thing to do about it: take the reward, or go where it is earned.</summary>
public class GoalLine : Component, IShowsColumn
{
    [Authored] public Image bar;
    [Authored] public Text count;
    [Authored] public Button take;
    [Authored] public Button go;
    [Authored] public SceneObject taken;

    private DataObject record;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        this.record = record;
        var goal = Goal.Of(record);
        Fill(bar, goal.Now, goal.Needed);
        count.Value = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(goal.Now, goal.Needed)} / {goal.Needed}");
        taken.SetActive(goal.IsTaken);
        take.SetActive(goal.CanBeTaken);
        go.SetActive(!goal.IsReached && goal.Page != UI.None);
    }

    protected override void OnStart()
    {
        take.Clicked.Add(() => Goal.Take(record));
        go.Clicked.Add(() => UIManager.Ins.Alive()?.OpenPage(Goal.Of(record).Page));
    }

    /// <summary>Makes the bar as long as the part that is done.</summary>
    internal static void Fill(Image bar, int done, int whole)
    {
        float part = whole > 0 ? Scalar.Clamp01((float)done / whole) : 1;
        bar.Object.Rect.AnchorMax = new Vec2(part, 1);
        bar.Enabled = part > 0.02f;
    }
}
