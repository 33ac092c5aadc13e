/*
 * Restarts at 0 with each activation and writes the text beside it only when the number of whole
 * seconds has changed.
 */
namespace ZyQ;

/// <summary>Counts the seconds since it came up.</summary>
public class WaitingTime : Component
{
    private double since;
    private int shown;

    protected override void OnActivated()
    {
        since = Clock.RealTime;
        shown = -1;
    }

    protected override void OnUpdate()
    {
        int seconds = (int)(Clock.RealTime - since);
        if (seconds == shown)
            return;
        shown = seconds;
        Get<Text>().Value = TimeLabel.TimeLeft(seconds);
    }
}
