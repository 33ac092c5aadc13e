using ZyQBase;

namespace ZyQ;

/// <summary>The battle's heads-up display: what a player sees and touches during a round. Nothing here changes the battle.</summary>
public partial class UIBattle : Component
{
    /// <summary>The folder of the aiming marks.</summary>
    public const string indicatorPath = "Prefab/Skill_Indicator/";

    protected static UIBattle _ins;

    [Authored] public MyJoystick joystick;
    [Authored] public MiniMap miniMap;

    /// <summary>The parent of the actors' bars and of the damage numbers.</summary>
    [Authored] public UiRect HPMP_UI_Root;

    [Authored] public UiRect HPMP_UI_Root_MainPlayer;

    protected bool isCreated;

    /// <summary>None while no scene object named "UIBattle" is active.</summary>
    public static UIBattle Ins => _ins.Alive() /*shape*/;

    protected override void OnCreated() => _ins = this /*shape*/;

    protected override void OnPhysicsStep() => EaseTowerBars();

    public void Create() { /*shape*/ }

    /// <summary>Sets everything up for a round, or takes it down. Showing doesn't activate the object.</summary>
    public void Show(bool isShow) { /*shape*/ }

    /// <summary>Once for each logic step.</summary>
    public void Tick() { /*shape*/ }

    /// <summary>Once for each drawn frame.</summary>
    public void UpdateRender() { /*shape*/ }

    public void ShowHP(bool isShow) { /*shape*/ }

    /// <summary>Zero when there is no such child.</summary>
    public Vec2 GetElementPos(string childPath) => default /*shape*/;

    public void ShowElement(string childPath, bool isShow) { /*shape*/ }
}
