namespace ZyQ;

public class CommonGameLoading : ScreenGameLoading
{
    protected override string ScreenEvent => "ShowCommonLoadingUIEvent";
}
