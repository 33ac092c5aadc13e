using ZyQBase;

namespace ZyQ;

/// <summary>
/// The one way from code to the screens: named events to the state machines on this object, and the variables that
/// they read.
/// </summary>
public partial class UIManager : Component
{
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

    /// <summary>None while no scene object named "UIManager" is active.</summary>
    public static UIManager Ins => _ins.Alive() /*shape*/;

    public Canvas canvas => _canvas /*shape*/;

    protected override void OnCreated() => _ins = this /*shape*/;

    /// <summary>To the main screen flow.</summary>
    public void SendEvent(string eventName) => SendEvent(MainMachine, eventName);

    public void SendEvent(string fsmName, string eventName) { /*shape*/ }

    public void BroadcastEvent(string eventName, bool sendToChildren = true, bool excludeSelf = false) { /*shape*/ }

    public void SetFsmVariableValue(string fsmName, string variableName, SceneObject value) { /*shape*/ }

    public void SetFsmVariableValue(string fsmName, string variableName, int value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, int value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, bool value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, float value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, string value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, Enum value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, EngineObject value) { /*shape*/ }

    public void SetGlobalVariableValue(string name, List<int> value) { /*shape*/ }

    public string GetCharactorId(string resId) => default /*shape*/;
}
