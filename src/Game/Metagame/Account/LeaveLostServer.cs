namespace ZyQ;

/// <summary>Behind the words about a lost line: who was in goes back to the login.</summary>
public class LeaveLostServer : MachineAction
{
    public override void Enter()
    {
        bool isThere = Login.connectedGameServer && Login.IsConnectedGameServer();
        if (!isThere && GameManager.Ins.loginServerID is not (0 or GameManager.OfflineUserId))
            GameManager.Ins.ReturnLogin();
        Finish();
    }
}
