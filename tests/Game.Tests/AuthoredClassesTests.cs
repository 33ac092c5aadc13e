using ZyQ;

namespace Game.Tests;

/// <summary>Authors name actions and tasks by their class; each has to be there under a name of its own, and be made from text.</summary>
public class AuthoredClassesTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public AuthoredClassesTests() => Types.Register(typeof(GameManager).Assembly);

    public void Dispose() => App.Reset();

    [Fact]
    public void Every_action_of_a_screen_can_be_written()
    {
        foreach (var action in Types.AllActions)
            MachineDef.Build(MachineText.Parse($"machine Screen\n  state A\n    {action.Name}", action.Name));
        host.Frame();
    }

    [Fact]
    public void Every_task_of_a_bot_can_be_written()
    {
        foreach (var task in Types.AllTasks)
        {
            string below = typeof(TreeComposite).IsAssignableFrom(task) ? "\n    Succeed" : "";
            TreeDef.Build(TreeText.Parse($"tree Bot\n  {task.Name}{below}", task.Name));
        }
    }
}
