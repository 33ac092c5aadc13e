namespace ZyQ;

public class TutorialGameLoading : ScreenGameLoading
{
    protected override string ScreenEvent => "ShowCommonLoadingUIEvent";
}
