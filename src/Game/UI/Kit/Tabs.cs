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
        if (!PageKeys.Take(this, Key.Tab))
            return;
        for (int step = 1; step < toggles.Count; step++)
        {
            var next = toggles[(Current + step) % toggles.Count];
            if (!next.IsUsable)
                continue;
            next.IsOn = true;
            return;
        }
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
