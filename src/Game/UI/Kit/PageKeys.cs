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

/// <summary>
/// Presses the button beside it when its key goes down, or begins to write in the field, and bears the key's sign. The space bar
/// does what Enter does, and doesn't mind rows that are marked.
/// </summary>
[UpdateOrder(-5)]
public class PressedByKey : Component
{
    private const double Pause = 0.5;

    private static (Key Key, double At) last;

    [Authored] public Key key;

    /// <summary>Neither a late blow with the space bar starts one nor the last of many presses.</summary>
    [Authored] public bool startsBattle;

    protected override void OnStart() => KeySign.Put(Object, key);

    protected override void OnUpdate()
    {
        if (Get<Selectable>().Alive() is not { IsUsable: true } pressed)
            return;
        if (!PageKeys.Take(this, key) && !(key == Key.Enter && !startsBattle && PageKeys.Take(this, Key.Space)))
            return;
        bool isOneOfMany = last.Key == key && Clock.RealTime - last.At is >= 0 and < Pause;
        last = (key, Clock.RealTime);
        if (startsBattle && isOneOfMany)
            return;
        if (pressed is TextField field)
            field.Focus();
        else if (pressed is Button button)
            button.Click();
    }
}

/// <summary>The picture of a key, on what it presses.</summary>
public static class KeySign
{
    private const string Path = "Prefab/UI/Hud/Key";
    private const string SignName = "Key";

    /// <summary>Keys without a letter have a picture of their own; those that are part of their button's picture have none.</summary>
    public static SceneObject Put(SceneObject button, Key key)
    {
        string own = $"{Path}_{key}";
        bool hasOwn = Assets.Exists("template", own);
        string letter = key.ToString();
        if (!hasOwn && letter.TrimStart('D') is not { Length: <= 1 })
            return null;
        // The button may have a place for it already.
        var sign = button.Child(SignName).Alive() ?? Assets.Instantiate(Assets.Load<Template>(hasOwn ? own : Path), button);
        sign.Name = SignName;
        // Words begin on the left.
        if (button.Get<TextField>().Alive() is not null)
            MoveToTheRight(sign.Rect);
        if (!hasOwn)
            sign.Child("Text").Get<Text>().Value = letter[^1..];
        return sign;
    }

    private static void MoveToTheRight(UiRect sign)
    {
        sign.AnchorMin = sign.AnchorMax = Vec2.One;
        sign.Anchored = new Vec2(-Math.Abs(sign.Anchored.X), sign.Anchored.Y);
    }
}
