namespace Engine;

/// <summary>On or off. In a group at most one is on.</summary>
public sealed class Toggle : Selectable, IPointerClick
{
    private bool isOn;
    private ToggleGroup? group;

    [Authored]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value || (!value && group.Alive() is { AllowNone: false } strict && !strict.AnyOn(except: this)))
                return;
            isOn = value;
            ShowMark();
            if (value)
                group.Alive()?.TurnOthersOff(this);
            Changed.Send(value);
        }
    }

    [Authored]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group.Alive()?.Members.Remove(this);
            group = value;
            group.Alive()?.Members.Add(this);
        }
    }

    /// <summary>Drawn only while it is on.</summary>
    [Authored]
    public Graphic? Mark { get; set; }

    public Signal<bool> Changed { get; } = new();

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (IsUsable)
            IsOn = !isOn;
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        ShowMark();
    }

    protected internal override void OnDestroyed() => group.Alive()?.Members.Remove(this);

    private void ShowMark()
    {
        if (Mark.Alive() is { } mark)
            mark.Enabled = isOn;
    }
}

/// <summary>Keeps its toggles to one that is on.</summary>
public sealed class ToggleGroup : Component
{
    internal readonly List<Toggle> Members = [];

    /// <summary>The one that is on may be turned off.</summary>
    [Authored]
    public bool AllowNone { get; set; }

    public Toggle? Current
    {
        get
        {
            foreach (var member in Members)
            {
                if (member is { IsDestroyed: false, IsOn: true })
                    return member;
            }
            return null;
        }
    }

    public bool AnyOn(Toggle? except = null)
    {
        foreach (var member in Members)
        {
            if (member != except && member is { IsDestroyed: false, IsOn: true })
                return true;
        }
        return false;
    }

    /// <summary>Tells the group that this toggle is the one that is on.</summary>
    public void TurnOthersOff(Toggle on)
    {
        for (int i = 0; i < Members.Count; i++)
        {
            if (Members[i] != on && !Members[i].IsDestroyed)
                Members[i].IsOn = false;
        }
    }
}
