namespace ZyQ;

/// <summary>Loading of the arena and of the force rite.</summary>
public class NormalGameLoading : ScreenGameLoading
{
    protected override string ScreenEvent => "ShowLoadingUIEvent";
}
