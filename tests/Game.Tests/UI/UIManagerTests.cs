using ZyQ;

namespace Game.Tests.UI;

public class UIManagerTests
{
    private const string Tips = """
        machine TipsFSM
          on ShowProtoErrorCodeUIEvent -> Shown
          state Idle
          state Shown
        """;

    private const string Waiting = """
        machine WaitNetFSM
          on ShowWaitNetUI -> Shown
          on CloseWaitNetUI -> Idle
          state Idle
          state Shown
        """;

    [Fact]
    public void A_server_error_reaches_the_player_and_success_does_not()
    {
        using var screens = new TestScreens("var ProtoErrorCode : int", Tips);
        Assert.True(UIManager.ProcessProtoErrorCode(0, "login"));
        Assert.Equal("Idle", screens.StateOf("TipsFSM"));

        Assert.False(UIManager.ProcessProtoErrorCode(17, "login"));
        Assert.Equal("Shown", screens.StateOf("TipsFSM"));
        Assert.Equal(17, Globals.Find("ProtoErrorCode").Int);
    }

    [Fact]
    public void The_shortest_wait_closes_the_screen()
    {
        using var screens = new TestScreens("", Waiting);
        screens.Manager.ShowWaitNetUI(10);
        screens.Manager.ShowWaitNetUI(3);
        screens.Host.Run(2.9);
        Assert.Equal("Shown", screens.StateOf("WaitNetFSM"));
        screens.Host.Run(0.2);
        Assert.Equal("Idle", screens.StateOf("WaitNetFSM"));
    }

    [Fact]
    public void What_no_screen_declares_is_dropped()
    {
        using var screens = new TestScreens("var ids : int[]\nvar code : int", Tips);
        screens.Manager.SetGlobalVariableValue("ids", new List<int> { 3, 5 });
        Assert.Equal([3, 5], (object[])Globals.Find("ids").Raw);
        screens.Manager.SetGlobalVariableValue("ids", new List<int>());
        Assert.Equal(0, Globals.Find("ids").Length);

        screens.Manager.SetGlobalVariableValue("code", "text into a number");
        Assert.Equal(0, Globals.Find("code").Int);
        screens.Manager.SetGlobalVariableValue("unknown", 5);
        Assert.Null(Globals.Find("unknown"));
        screens.Manager.SendEvent("NoSuchMachine", "ShowProtoErrorCodeUIEvent");
        Assert.Equal("Idle", screens.StateOf("TipsFSM"));
    }
}
