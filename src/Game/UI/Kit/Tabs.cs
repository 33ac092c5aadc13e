namespace ZyQ;

/// <summary>The toggles below it choose what a page shows. The Tab key takes the next one.</summary>
public class Tabs : Component
{
    /// <summary>Seen in turn, one for each toggle; there may be none.</summary>
    [Authored] public SceneObject[] panels = [];

    /// <summary>Of the page's machine; gets the number of the chosen one.</summary>
    [Authored] public string variable = "tab";

    /// <summary>The page's machine hears it when another is chosen.</summary>
    [Authored] public string eventName = "";

    private readonly List<Toggle> toggles = new();
    private Toggle signed;
    private SceneObject sign;

    public int Count => toggles.Count;

    public int Current => Math.Max(0, toggles.FindIndex(static toggle => toggle.IsOn));

    public void Choose(int index) => toggles[index].IsOn = true;

    protected override void OnCreated()
    {
        Object.GetAllInChildren(toggles, inactive: true);
        var group = Get<ToggleGroup>();
        for (int i = 0; i < toggles.Count; i++)
        {
            int at = i;
            toggles[i].Group = group;
            toggles[i].Changed.Add(isOn => { if (isOn) Choose(at, isTold: true); });
        }
        if (toggles.Count > 0 && !toggles.Exists(static toggle => toggle.IsOn))
            toggles[0].IsOn = true;
    }

    protected override void OnActivated() => Choose(Current, isTold: false);

    protected override void OnUpdate()
    {
        var next = Next();
        ShowKey(next);
        if (next.Alive() is not null && PageKeys.Take(this, Key.Tab))
            next.IsOn = true;
    }

    private Toggle Next()
    {
        for (int step = 1; step < toggles.Count; step++)
        {
            if (toggles[(Current + step) % toggles.Count] is { IsUsable: true } next)
                return next;
        }
        return null;
    }

    /// <summary>The key's sign lies on the one that it takes.</summary>
    private void ShowKey(Toggle next)
    {
        if (next == signed)
            return;
        sign.Alive()?.SetActive(false);
        signed = next;
        sign = next.Alive() is null ? null : KeySign.Put(next.Object, Key.Tab);
        sign.Alive()?.SetActive(true);
    }

    private void Choose(int index, bool isTold)
    {
        for (int i = 0; i < panels.Length; i++)
            panels[i].SetActive(i == index);
        var machine = Object.GetInParents<Machine>().Alive();
        if (machine is not null && variable.Length > 0 && machine.Variable(variable) is { IsGlobal: false } own)
            own.Int = index;
        if (isTold && eventName.Length > 0)
            machine?.Send(eventName);
    }
}

/// <summary>Makes a button lead to another tab.</summary>
public class ChoosesTab : Component
{
    [Authored] public Toggle tab;

    protected override void OnStart() => Get<Button>().Clicked.Add(() => tab.IsOn = true);
}
