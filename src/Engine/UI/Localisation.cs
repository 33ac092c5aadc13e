namespace Engine;

/// <summary>The language of the program and where its texts come from.</summary>
public static class Localisation
{
    internal static readonly List<LocalisedLabel> Labels = [];

    private static string language = "English";

    /// <summary>A change is shown at once by every label in view.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value)
                return;
            language = value;
            for (int i = 0; i < Labels.Count; i++)
                Labels[i].Refresh();
            Changed.Send();
        }
    }

    public static Signal Changed { get; } = new();

    /// <summary>Gives the text of a term, or null for an unknown one.</summary>
    public static Func<string, string?>? Lookup { get; set; }

    /// <summary>Gives the asset of a path in the current language.</summary>
    public static Func<string, EngineObject?>? LoadHook { get; set; }

    internal static void Reset()
    {
        Labels.Clear();
        Changed.Clear();
        language = "English";
        Lookup = null;
        LoadHook = null;
    }
}

/// <summary>Writes the text of its term into the Text beside it. An unknown term leaves it as it is.</summary>
public sealed class LocalisedLabel : Component
{
    [Authored]
    public string Term { get; set; } = "";

    /// <summary>The path of the font for the text, where a language needs its own.</summary>
    [Authored]
    public string SecondTerm { get; set; } = "";

    public void Refresh()
    {
        if (Get<Text>() is not { } text)
            return;
        if (Term.Length > 0 && Localisation.Lookup?.Invoke(Term) is { } known)
            text.Value = known;
        if (SecondTerm.Length > 0 && Localisation.LoadHook?.Invoke(SecondTerm) is FontDef font)
            text.Font = font;
    }

    protected internal override void OnActivated()
    {
        Localisation.Labels.Add(this);
        Refresh();
    }

    protected internal override void OnDeactivated() => Localisation.Labels.Remove(this);
}
