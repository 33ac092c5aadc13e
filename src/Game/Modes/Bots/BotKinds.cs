namespace ZyQ;

/// <summary>The words by which trees declare the bots' own kinds of variables.</summary>
public static class BotKinds
{
    public static void Register()
    {
        TreeKinds.Register<AITargetType>("target");
        TreeKinds.Register<SkillBase>("skill");
        TreeKinds.Register<HPCondition>("hpCondition");
        TreeKinds.Register<List<CharWeight>>("charWeights");
        TreeKinds.Register<List<Vec2>>("points");
        TreeKinds.Register<List<Range>>("ranges");
    }
}
