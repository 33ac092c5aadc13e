namespace Engine;

/// <summary>Numbers of this class and of those made from it aren't below 0, but for the <see cref="SignedAttribute"/> ones. The build holds it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UnsignedAttribute : Attribute;

/// <summary>May be below 0 though the numbers of its class may not.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SignedAttribute : Attribute;

/// <summary>From 0 to 1, also where somebody thinks in percent.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShareAttribute : Attribute;
