using ZyQBase;

namespace ZyQ;

/// <summary>Variables of a screen as the arguments of an event: first the single ones, then the lists.</summary>
public static class EventArguments
{
    /// <summary>None when there are no variables.</summary>
    public static object[] Pack(Variable[] vars, Variable[] varArrays) => default /*shape*/;
}
