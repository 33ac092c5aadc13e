/*
 * Collects the state machines on its object by name when it is created, then forwards events to
 * them and writes the variables they read. A caller leaves its data with SetGlobalVariableValue
 * first and then uses SendEvent to make a machine act on it. A missing machine or variable, or a
 * variable of another kind, is passed over without an error.
 */
namespace ZyQ;

/// <summary>
/// The one way from code to the screens: named events to the state machines on this object, and the variables that
/// they read.
/// </summary>
public partial class UIManager : Component
{
    /// <summary>
    /// These names are looked up in stateMachineDic, so each must equal its machine's MachineName,
    /// character for character.
    /// </summary>
    public const string MainMachine = "FSM";
    public const string TipsMachine = "TipsFSM";
    public const string WaitNetMachine = "WaitNetFSM";
    public const string MusicMachine = "BGMFSM";
    public const string RoomInviteMachine = "RoomInviteFSM";
    public const string GuildInviteMachine = "GuildInviteFSM";
    public const string SkillInfoMachine = "显示技能信息";
    public const string RewardMachine = "通用奖励界面";

    protected static UIManager _ins;

    /// <summary>The lobby's stick; the battle has its own.</summary>
    [Authored] public MyJoystick joystick;

    [Authored] public AudioSource BGMAudioSource;
    [Authored] public AudioSource UIAudioSource;
    [Authored] public AudioSource UIEventAudioSource;
    [Authored] public CanvasScaler canvasScaler;

    /// <summary>Screen pixels for each reference unit, measured once.</summary>
    public Vec2 sizeScale;

    protected Canvas _canvas;
    protected readonly Dictionary<string, Machine> stateMachineDic = new();

    /// <summary>None before it is in the scene.</summary>
    public static UIManager Ins => _ins.Alive();

    /// <summary>
    /// Looked up again when the cached canvas is gone.
    /// </summary>
    public Canvas canvas => _canvas = _canvas.Alive() ?? Get<Canvas>();

    protected override void OnCreated()
    {
        _ins = this;
        var machines = new List<Machine>();
        Object.GetAll(machines);
        // Of two machines with one name the first keeps the place, and SendEvent can't reach the
        // second.
        foreach (var machine in machines)
            stateMachineDic.TryAdd(machine.MachineName, machine);
        canvasScaler = Object.GetInParents<CanvasScaler>();
        // A 1920 by 1080 screen with a 1280 by 720 reference gives 1.5 and 1.5; without a scaler
        // sizeScale isn't set here.
        if (canvasScaler.Alive() is not null)
            sizeScale = new Vec2(Screen.Width / canvasScaler.Reference.X, Screen.Height / canvasScaler.Reference.Y);
    }

    /// <summary>To the main screen flow.</summary>
    public void SendEvent(string eventName) => SendEvent(MainMachine, eventName);

    public void SendEvent(string fsmName, string eventName) => FindMachine(fsmName).Alive()?.Send(eventName);

    /// <summary>
    /// Goes by the object rather than stateMachineDic, so it isn't limited to the machines
    /// collected there; excludeSelf leaves out just the one machine that Get returns.
    /// </summary>
    public void BroadcastEvent(string eventName, bool sendToChildren = true, bool excludeSelf = false) =>
        Machine.Broadcast(eventName, Object, sendToChildren, excludeSelf ? Get<Machine>() : null);

    public void SetFsmVariableValue(string fsmName, string variableName, SceneObject value) => SetOwn(fsmName, variableName, VariableKind.SceneObject, value);

    public void SetFsmVariableValue(string fsmName, string variableName, int value) => SetOwn(fsmName, variableName, VariableKind.Int, value);

    public void SetGlobalVariableValue(string name, int value) => SetGlobal(name, VariableKind.Int, value);

    public void SetGlobalVariableValue(string name, bool value) => SetGlobal(name, VariableKind.Bool, value);

    public void SetGlobalVariableValue(string name, float value) => SetGlobal(name, VariableKind.Float, value);

    public void SetGlobalVariableValue(string name, string value) => SetGlobal(name, VariableKind.Text, value);

    /// <summary>
    /// An enum passed without a cast lands here, not in the int overload, and so needs a variable
    /// of kind Enum.
    /// </summary>
    public void SetGlobalVariableValue(string name, Enum value) => SetGlobal(name, VariableKind.Enum, value);

    public void SetGlobalVariableValue(string name, EngineObject value) => SetGlobal(name, VariableKind.Object, value);

    public void SetGlobalVariableValue(string name, List<int> value) => SetGlobal(name, VariableKind.Array, value);

    /// <summary>The number within the name of a hero's resources.</summary>
    public string GetCharactorId(string resId) => resId is null ? "000" : resId.Replace("Char_", "", StringComparison.Ordinal);

    /// <summary>
    /// Null both for an unknown name and for a machine that was destroyed after OnCreated.
    /// </summary>
    private Machine FindMachine(string name) => stateMachineDic.TryGetValue(name, out var machine) ? machine.Alive() : null;

    private void SetOwn(string fsmName, string variableName, VariableKind kind, object value)
    {
        // A variable that is global is refused here; those are written through SetGlobal.
        if (FindMachine(fsmName).Alive()?.Variable(variableName) is { IsGlobal: false } variable && variable.Kind == kind)
            variable.TrySetRaw(value);
    }

    private static void SetGlobal(string name, VariableKind kind, object value)
    {
        // The kind must match exactly: an int sent to a Float variable is ignored, not converted.
        if (Globals.Find(name) is { } variable && variable.Kind == kind)
            variable.TrySetRaw(value);
    }
}
