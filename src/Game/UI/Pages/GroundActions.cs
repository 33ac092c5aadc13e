namespace ZyQ;

/// <summary>Leads to where the player belongs now.</summary>
public class GoHome : MachineAction
{
    /// <summary>Others wait for him there.</summary>
    [Authored] public MachineEvent room;

    [Authored] public MachineEvent home;

    /// <summary>The server doesn't know him by name yet.</summary>
    [Authored] public MachineEvent role;

    /// <summary>There is no server.</summary>
    [Authored] public MachineEvent alone;

    public override void Enter() => Send(Where());

    private MachineEvent Where()
    {
        if (!Login.IsConnectedGameServer())
            return alone;
        if (Login.createRoleTime == 0)
            return role;
        return Login.InRoom() ? room : home;
    }
}

/// <summary>Leaves the screen below the pages in sight, without one of them.</summary>
public class KeepGround : MachineAction
{
    private SceneObject shown;

    public override void Enter()
    {
        var shelf = ScreenShelf.Of(Owner);
        string ground = PageWay.Of(shelf).Ground;
        shown = ground.Length > 0 ? shelf.Open(ground) : null;
        Finish();
    }

    public override void Exit()
    {
        if (shown.Alive() is not null)
            ScreenShelf.Of(Owner).Close(shown);
    }
}
