namespace Engine;

/// <summary>Listeners, called in the order of adding. Those added or removed during a call count from the next one on.</summary>
public sealed class Signal
{
    private Action[] listeners = [];

    public int Count => listeners.Length;
    public void Add(Action listener) => listeners = [.. listeners, listener];
    public void Remove(Action listener)
    {
        int at = Array.LastIndexOf(listeners, listener);
        if (at >= 0)
            listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    public void Send()
    {
        foreach (var listener in listeners)
            Guard.Call(listener, "listener");
    }
}

public sealed class Signal<T>
{
    private Action<T>[] listeners = [];

    public int Count => listeners.Length;
    public void Add(Action<T> listener) => listeners = [.. listeners, listener];
    public void Remove(Action<T> listener)
    {
        int at = Array.LastIndexOf(listeners, listener);
        if (at >= 0)
            listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    public void Send(T value)
    {
        foreach (var listener in listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Log.Error($"listener: {e}");
            }
        }
    }
}

/// <summary>An element that answers pointers and can be turned off.</summary>
public abstract class Selectable : Component
{
    [Authored]
    public bool Interactable { get; set; } = true;

    [Authored]
    public Graphic? Target { get; set; }
}

public sealed class Button : Selectable
{
    public Signal Clicked { get; } = new();

    public void Click() { /*shape*/ }
}

public sealed class ToggleGroup : Component
{
    [Authored]
    public bool AllowNone { get; set; }
}

public sealed class Toggle : Selectable
{
    [Authored]
    public bool IsOn { get; set; }

    [Authored]
    public ToggleGroup? Group { get; set; }

    [Authored]
    public Graphic? Mark { get; set; }

    public Signal<bool> Changed { get; } = new();
}

public sealed class Slider : Selectable
{
    [Authored]
    public float Value { get; set; }

    [Authored]
    public float Low { get; set; }

    [Authored]
    public float High { get; set; } = 1;

    [Authored]
    public bool WholeNumbers { get; set; }

    [Authored]
    public UiRect? FillRect { get; set; }

    [Authored]
    public UiRect? HandleRect { get; set; }

    public Signal<float> Changed { get; } = new();
}

public sealed class Dropdown : Selectable
{
    public sealed record Option(string Text, Sprite? Picture = null);

    [Authored]
    public int Value { get; set; }

    [Authored]
    public Text? Caption { get; set; }

    [Authored]
    public Image? CaptionImage { get; set; }

    public List<Option> Options { get; } = [];
    public Signal<int> Changed { get; } = new();
    public void Refresh() { /*shape*/ }
}

public sealed class Scrollbar : Selectable
{
    [Authored]
    public float Value { get; set; }

    [Authored]
    public float Size { get; set; } = 1;

    [Authored]
    public UiRect? HandleRect { get; set; }

    public Signal<float> Changed { get; } = new();
}

public sealed class ScrollView : Component
{
    [Authored]
    public UiRect? Content { get; set; }

    [Authored]
    public bool Horizontal { get; set; }

    [Authored]
    public bool Vertical { get; set; } = true;

    [Authored]
    public Scrollbar? Bar { get; set; }

    /// <summary>1 is the top.</summary>
    public float VerticalPosition { get; set; } = 1;
    public float HorizontalPosition { get; set; }
}

/// <summary>Cuts off what its children draw outside its rectangle.</summary>
public sealed class Mask : Component;

/// <summary>Puts its active children in a row, a column or a grid.</summary>
public sealed class ListLayout : Component
{
    [Authored]
    public bool Vertical { get; set; } = true;

    [Authored]
    public Vec2 Spacing { get; set; }

    /// <summary>Cells in a line before the next begins; 0 is one line.</summary>
    [Authored]
    public int PerLine { get; set; }

    /// <summary>The size of a cell; zero keeps each child's own.</summary>
    [Authored]
    public Vec2 Cell { get; set; }

    [Authored]
    public TextAlign Align { get; set; } = TextAlign.TopLeft;

    /// <summary>Left, bottom, right, top.</summary>
    [Authored]
    public float[] Padding { get; set; } = [0, 0, 0, 0];

    public void Arrange() { /*shape*/ }
}

/// <summary>The language of the program and where its texts come from.</summary>
public static class Localisation
{
    public static string Language { get; set; } = "English";
    public static Signal Changed { get; } = new();

    /// <summary>Gives the text of a term, or null for an unknown one.</summary>
    public static Func<string, string?>? Lookup { get; set; }

    /// <summary>Gives the asset of a path in the current language.</summary>
    public static Func<string, EngineObject?>? LoadHook { get; set; }
}

/// <summary>Writes the text of its term into the Text beside it. An unknown term leaves it as it is.</summary>
public sealed class LocalisedLabel : Component
{
    [Authored]
    public string Term { get; set; } = "";

    [Authored]
    public string SecondTerm { get; set; } = "";

    public void Refresh() { /*shape*/ }
}
