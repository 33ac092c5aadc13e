/*
 * Sets a fill and brings each of three marks to its place once the fill reaches that mark's share.
 * Init comes first; without a bar image it stops before the marks are looked up, and the later
 * calls then do nothing.
 */
namespace ZyQ;

/// <summary>A bar with marks that come up as it fills.</summary>
public class MPBar
{
    private const int MarkCount = 3;

    protected Image bar;
    protected Animator animBar;
    protected SceneObject[] grids;
    protected Vec3[] gridsOrigPos;

    /// <summary>The width of one part in thousandths.</summary>
    protected int avg;

    public void Init(Transform root, string type)
    {
        bar = root.Child(type).Alive()?.Get<Image>();
        if (bar.Alive() is null)
            return;
        animBar = root.Get<Animator>();
        grids = new SceneObject[MarkCount];
        for (int i = 0; i < MarkCount; i++)
            grids[i] = root.Child($"{type}_{i + 1}");
        gridsOrigPos = Array.ConvertAll(grids, static mark => mark.Transform.LocalPosition);
        // Whole-number division gives 333, so the marks come up at 333, 666 and 999 thousandths,
        // the last one just before the bar is full.
        avg = 1000 / MarkCount;
    }

    public void SetFillAmount(float fillAmount)
    {
        if (bar.Alive() is null)
            return;
        bar.Fill = fillAmount;
        for (int i = 0; i < grids.Length; i++)
            grids[i].Transform.LocalPosition = fillAmount * 1000 >= avg * (i + 1) ? gridsOrigPos[i] : Common.InvisiblePos.ToVector3;
    }

    public void Visible(bool visible)
    {
        if (bar.Alive() is null)
            return;
        bar.SetActive(visible);
        foreach (var grid in grids)
            grid.SetActive(visible);
    }

    public void PlayNotEnoughAnim() => animBar.Alive()?.Restart();
}
