namespace ZyQ;

/// <summary>Sends an event when a new day begins on the server.</summary>
public class WaitForMidnight : MachineAction
{
    [Authored] public MachineEvent midnight;

    /// <summary>Seconds that the day had left when it was asked last; 0 without a server.</summary>
    private int left;

    public override void Update()
    {
        int before = left;
        left = Login.IsConnectedGameServer() ? GameManager.Ins.GetSecondToTomorrow() : 0;
        if (before > 0 && left > before)
            Send(midnight);
    }
}
