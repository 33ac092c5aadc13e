namespace ZyQ;

public partial class GrassManager
{
    public void UpdateRender()
    {
        foreach (var grass in allGrasses)
            grass.UpdateRender();
    }
}
