namespace Engine;

/// <summary>A machine to be run inside another one, and the values that its variables get there.</summary>
public sealed class MachineTemplate
{
    internal MachineTemplate(MachineDef def, List<KeyValuePair<string, Variable>> overrides)
    {
        Def = def;
        Overrides = overrides;
    }

    public MachineDef Def { get; }

    /// <summary>By name of the inner variable; the value is a variable of the outer machine, or one that stands for a value written out.</summary>
    public List<KeyValuePair<string, Variable>> Overrides { get; }
}

/// <summary>Base of actions that run another machine inside theirs. It shares their object and clock and is stepped by them.</summary>
public abstract class SubMachineAction : MachineAction
{
    private MachineTemplate? template;

    /// <summary>None until <see cref="MakeSub"/>.</summary>
    protected Machine? Sub { get; private set; }

    internal override bool WantsUpdate => Sub is not null && (Sub.IsAwake || Sub.Finished);

    /// <summary>Call it from <see cref="MachineAction.Init"/>.</summary>
    protected void MakeSub(MachineTemplate? from)
    {
        template = from;
        Sub = from is null ? null : Machine.MakeSub(from.Def);
    }

    /// <summary>Writes the present values of the template's overrides into the inner machine.</summary>
    protected void ApplyOverrides()
    {
        if (Sub is null || template is null)
            return;
        foreach (var (name, value) in template.Overrides)
            Sub.Variable(name)?.TrySetRaw(value.Raw);
    }

    /// <summary>Asked after each step of the inner machine; finish here when its end ends this action.</summary>
    protected virtual void CheckEnd()
    {
    }

    public override void Update()
    {
        Sub?.Step();
        CheckEnd();
    }

    public override void Exit() => Sub?.Disable();

    public override void Dispose() => Sub?.Discard();
}
