namespace ZyQ;

public partial class GameManager
{
    /// <summary>A download of the store that this build came from is left to the publisher; all else opens in the browser.</summary>
    [Scripted]
    public void OpenSurveyURL(string SurveyURL)
    {
        var publisher = TolvaneSDK.Instance.Alive();
        Log.Info($"{SurveyURL} {publisher?.media} {publisher?.tapTapM}");
        if (publisher is not null && SurveyURL.Contains(".apk", StringComparison.OrdinalIgnoreCase) && publisher.media == publisher.tapTapM)
            publisher.CallTolvaneSDK("TapTapAwake");
        else
            App.OpenLink(SurveyURL);
    }
}
