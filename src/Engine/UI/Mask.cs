namespace Engine;

/// <summary>Cuts off what its children draw outside its rectangle, and the touches there.</summary>
public sealed class Mask : Component;
