namespace ZyQBase;

public partial class PathAgent
{
    private static float Now => (float)Clock.RealTime;

    private static void WarnOfFailure(float begun)
    {
        if (Log.IsOn(LogLevel.Warn))
            Log.Warn($"开始时间 {begun} 当前时间 {Now}  时间差 {Now - begun} 寻路失败");
    }
}
