using ZyQ;

namespace ZyQBase;

// What the pooled instance owes its template: its settings, and the skills authored on and below the same object.
public abstract partial class SkillBase
{
    private static readonly List<SkillBase> found = new();

    /// <summary>The same skill as authored; none before the first spawn.</summary>
    private SkillBase template;

    private SkillBase[] nested;

    /// <summary>The turn under the parent, for a nested skill.</summary>
    private Rot authoredTurn = Rot.Identity;

    /// <summary>The other skills of the object and its children. Only the one that was launched starts and ends them.</summary>
    private SkillBase[] Nested => nested ??= FindNested(this);

    /// <summary>Gives the instance and all skills in it the values of the template again.</summary>
    internal void Restore(SkillBase prototype)
    {
        if (template != prototype)
            Link(prototype);
        RestoreTemplateValues(template);
        for (int i = 0; i < nested.Length; i++)
            nested[i].RestoreTemplateValues(nested[i].template);
    }

    /// <summary>Undoes what others may have set in an earlier life: every client must begin with the same skill.</summary>
    public virtual void RestoreTemplateValues(SkillBase template)
    {
        AuthoredValues.Restore(template, this);
        curAtkPower = template.atkPower;
        Transform.LocalScale = template.Transform.LocalScale;
        GameLogicProcess.MirrorDepth(Transform);
        if (HasLogicObject() && logicObject.Scale != 1)
            logicObject.Scale = 1;
        if (emmiter.Alive() is { } launcher && template.Get<SkillEmmiter>() is { } authored)
            launcher.RestoreTemplateValues(authored);
    }

    /// <summary>Whom the aim looks for and whom the skill touches are two settings; an aim at the wrong side would waste it.</summary>
    protected override string ErrorCheck()
    {
        bool isForFriends = castTargetType is CastTargetType.Ally or CastTargetType.Partner;
        bool isAimed = IsDirectionCastType || castType == CastType.SelectPosition;
        if (!isAimed || castTargetType == CastTargetType.Self || campType == CampType.Not || isForFriends == (campType == CampType.Our))
            return null;
        return $"it touches {castTargetType}, but its aim looks for {campType}: say campType: {(isForFriends ? CampType.Our : CampType.Enemy)}";
    }

    private void Link(SkillBase prototype)
    {
        template = prototype;
        var authored = FindNested(prototype);
        for (int i = 0; i < Nested.Length; i++)
            Nested[i].template = authored[i];
    }

    /// <summary>A nested skill is never launched: its life begins with that of its parent.</summary>
    private void BeginAsPart()
    {
        lifeNumber++;
        isOver = false;
        skillEffective = true;
        Transform.LocalRotation = turn = authoredTurn;
    }

    private void EndParts()
    {
        for (int i = 0; i < (nested?.Length ?? 0); i++)
        {
            if (nested[i].Alive() is not { isOver: false } part)
                continue;
            SkillManager.RemoveSkill(part);
            part.UnitSkill();
        }
    }

    private static SkillBase[] FindNested(SkillBase root)
    {
        found.Clear();
        root.Object.GetAllInChildren(found, inactive: true);
        found.Remove(root);
        return found.ToArray();
    }
}
