namespace ZyQ;

/// <summary>What a skill does at each quality of its hero. A skill that doesn't grow leaves its slots empty.</summary>
public class GetAllQualitylAttribute : MachineAction
{
    [Authored] public Param<int> heroId = new();
    [Authored] public Param<int> skillId = new();
    [Authored, ListOf(VariableKind.Int)] public Variable skillHurtArray;
    [Authored, ListOf(VariableKind.Float)] public Variable skillCDArray;
    [Authored] public MachineEvent successEvent;
    [Authored] public MachineEvent failEvent;

    public override void Enter()
    {
        var qualities = DataManager.GameData.GetHeroQualityConfigByHeroId(heroId.Value)?.Quality ?? [];
        Resize(skillHurtArray, qualities.Count);
        Resize(skillCDArray, qualities.Count);
        bool isKnown = DataManager.GameData.GetSkillInfoById(skillId.Value) is not null && qualities.Count > 0;
        if (isKnown && DataManager.GameData.GetSkillInfoById(skillId.Value).SkillUpForm.Count > 0)
            Store(qualities);
        Send(isKnown ? successEvent : failEvent);
        Finish();
    }

    private void Store(List<int> qualities)
    {
        for (int i = 0; i < qualities.Count; i++)
        {
            int hurt = 0;
            float cd = 0;
            Login.GetSkillAttribut(heroId.Value, qualities[i], skillId.Value, ref hurt, ref cd);
            skillHurtArray?.SetSlot(i, hurt);
            skillCDArray?.SetSlot(i, cd);
        }
    }

    private static void Resize(Variable array, int length)
    {
        array?.Clear();
        array?.Resize(length);
    }
}

/// <summary>What a skill does at one quality of its hero; 0 when it doesn't grow.</summary>
public class GetSkillAttribute : MachineAction
{
    [Authored] public Param<int> heroId = new();
    [Authored] public Param<int> quality = new();
    [Authored] public Param<int> skillId = new();
    [Authored] public Param<int> skillHurt = new();
    [Authored] public Param<float> skillCD = new();
    [Authored] public MachineEvent successEvent;
    [Authored] public MachineEvent failEvent;

    public override void Enter()
    {
        int hurt = 0;
        float cd = 0;
        bool isKnown = Login.GetSkillAttribut(heroId.Value, quality.Value, skillId.Value, ref hurt, ref cd);
        if (isKnown)
        {
            skillHurt.Value = hurt;
            skillCD.Value = cd;
        }
        Send(isKnown ? successEvent : failEvent);
        Finish();
    }
}
