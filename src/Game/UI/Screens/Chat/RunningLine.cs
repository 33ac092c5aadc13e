namespace ZyQ;

/// <summary>
/// Lets the server's notices run through, one after the other. It is there only while there is something to read, and never over a
/// battle.
/// </summary>
public class RunningLine : Component
{
    private const float Speed = 110;

    /// <summary>The upper line of the two.</summary>
    [Authored] public bool isTop;

    [Authored] public Text text;
    [Authored] public SceneObject bar;

    private bool isRunning;

    protected override void OnUpdate()
    {
        bool isFighting = GameManager.Ins.Alive() is { } root && (root.isRoundProcessing || root.IsLoading());
        if (isFighting)
        {
            // What was running then is no news any more when the battle is over.
            if (isRunning)
                End();
            return;
        }
        if (isRunning)
            Run();
        else if (isTop ? Login.TopUpdateSystemMessage() : Login.ButtomUpdateSystemMessage())
            Begin();
    }

    private void Begin()
    {
        isRunning = true;
        bar.SetActive(true);
        text.Value = isTop ? Login.TopShowSystemMessage() : Login.ButtomShowSystemMessage();
        text.Rect.SizeDelta = new Vec2(text.PreferredWidth, text.Rect.SizeDelta.Y);
        text.Rect.Anchored = new Vec2(text.Object.Parent.Rect.Rect.Width, 0);
    }

    private void Run()
    {
        text.Rect.Anchored -= new Vec2(Speed * Clock.FrameTime, 0);
        if (text.Rect.Anchored.X <= -text.Rect.SizeDelta.X)
            End();
    }

    private void End()
    {
        isRunning = false;
        bar.SetActive(false);
        if (isTop)
            Login.RemoveTopSystemMessage();
        else
            Login.RemoveButtomSystemMessage();
    }
}
