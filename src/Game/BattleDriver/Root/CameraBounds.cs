namespace ZyQ;

/// <summary>How far the camera may go while the main player is dead.</summary>
public struct CameraBounds(float minX, float minY, float maxX, float maxY)
{
    [Authored] public float minX = minX;
    [Authored] public float minY = minY;
    [Authored] public float maxX = maxX;
    [Authored] public float maxY = maxY;
}
