namespace ZyQ;

/// <summary>
/// When a field is again what it was in a fresh process; never, if nothing says it. On a class: all its fields that don't say it
/// themselves. A field that holds an object of such a class doesn't end itself, but each field in there does. The slots of an array can
/// each have an end of their own, and the last one named holds for all further slots.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class LastsAttribute(params Until[] ends) : Attribute
{
    public Until[] Ends => ends;
}
