namespace ZyQ;

/// <summary>Behind the words about a lost line: who was in goes back to the login, and so does whose battle ended with it.</summary>
public class LeaveLostServer : MachineAction
{
    public override void Enter()
    {
        bool isThere = Login.connectedGameServer && Login.IsConnectedGameServer();
        var root = GameManager.Ins;
        if (!isThere && (Login.createRoleTime != 0 || root.isRoundProcessing && GameLogicProcess.foker is null))
            root.ReturnLogin();
        Finish();
    }
}
