namespace ZyQ;

/// <summary>
/// Nothing in the battle hangs on this field from one step to the next, so digests leave it out. All others of a buff must be in its
/// <c>AddTo</c>; a test names the one that was forgotten.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NoStateAttribute : Attribute;
