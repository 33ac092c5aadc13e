namespace ZyQBase;

/// <summary>
/// The path settings of a template. In battle the companion walks with an agent made from them; in the town this
/// component's own agent does.
/// </summary>
public class MapNavAgent : Component
{
    [Authored] public float maxSpeed;
    [Authored] public float stoppingDistance = 0.1f;

    private PathAgent agent;

    public PathAgent Agent => agent ??= new PathAgent { maxSpeed = maxSpeed, stoppingDistance = stoppingDistance };
}
