namespace ZyQ;

/// <summary>
/// Nothing in the battle hangs on this field from one step to the next, so digests leave it out, and drawing code may call what
/// sets it. All others of a buff, and all that a kind of skill or altar has for itself, must be in its <c>AddTo</c>; a test names the one that
/// was forgotten.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NoStateAttribute : Attribute;
