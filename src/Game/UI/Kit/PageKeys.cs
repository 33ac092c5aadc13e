namespace ZyQ;

/// <summary>Keys on pages. Each press counts once, and only for what a finger could reach: not for what lies below a box.</summary>
public static class PageKeys
{
    public static bool Take(Component taker, Key key) => Keys.WentDown(key) && IsReachable(taker) && Keys.Take(key);

    /// <summary>Only where it ends up on top, as seen from its middle.</summary>
    private static bool IsReachable(Component taker)
    {
        var rect = taker.Object.Rect;
        var middle = rect.ToWorld((Vec3)rect.Rect.Centre).XY;
        for (var at = Pointers.HitTest(middle).Alive()?.Object; at.Alive() is not null; at = at.Parent)
        {
            if (at == taker.Object)
                return true;
        }
        return false;
    }
}

/// <summary>Presses the button beside it when its key goes down.</summary>
public class PressedByKey : Component
{
    [Authored] public Key key;

    protected override void OnUpdate()
    {
        if (Get<Button>().Alive() is { IsUsable: true } button && PageKeys.Take(this, key))
            button.Click();
    }
}
