namespace Engine;

/// <summary>Narrows a field that could lead to a variable of any kind. The build refuses the others, and the list of actions tells.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class KindsAttribute(params VariableKind[] kinds) : Attribute
{
    public VariableKind[] Kinds { get; } = kinds;

    /// <summary>What an author may write here.</summary>
    public virtual string Wanted => string.Join(" or ", Kinds.Select(MachineText.NameOf));

    public virtual bool Takes(Variable variable) => Array.IndexOf(Kinds, variable.Kind) >= 0;
}

/// <summary>The same for a field that is meant for lists; without kinds for lists of any.</summary>
public sealed class ListOfAttribute(params VariableKind[] kinds) : KindsAttribute(kinds)
{
    public override string Wanted => Kinds.Length == 0 ? "a list" : string.Join(" or ", Kinds.Select(static k => MachineText.NameOf(k) + "[]"));

    public override bool Takes(Variable variable) =>
        variable.Kind == VariableKind.Array && (Kinds.Length == 0 || variable.Name.Length == 0 && variable.Length == 0 || Array.IndexOf(Kinds, variable.ElementKind) >= 0);
}
