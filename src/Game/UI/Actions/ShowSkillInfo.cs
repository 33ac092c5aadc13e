namespace ZyQ;

/// <summary>Tells on a panel what a skill does.</summary>
public class ShowSkillInfo : MachineAction
{
    [Authored] public Param<SceneObject> panel = new();
    [Authored] public Param<int> skillId = 0;

    public override void Enter()
    {
        if (panel.Value.Alive()?.Get<SkillPanel>() is { } shown)
            shown.Show(DataManager.GameData.GetSkillInfoById(skillId.Value));
        Finish();
    }
}
