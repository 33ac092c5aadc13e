namespace ZyQ;

/// <summary>The target that a skill aims at by itself when its button is pressed.</summary>
public partial class SkillSlot
{
    private static readonly AttackTarget[] near = [AttackTarget.AT_Tower, AttackTarget.AT_Player, AttackTarget.AT_NPC, AttackTarget.AT_Monster];
    private static readonly AttackTarget[] inView = [AttackTarget.AT_Player, AttackTarget.AT_Tower, AttackTarget.AT_NPC, AttackTarget.AT_Monster];

    public bool hasTargetOnSkillPress;

    /// <summary>World units.</summary>
    protected Box2 skillPreSelectRange;

    private readonly List<AnimActorBase> candidates = new();

    /// <summary>Gives a direction, or for skills on a place the way from the main player to it.</summary>
    public bool GetSkillAutoTargetPos(SkillBase skillInfo, ref Vec2 posOrDir)
    {
        if (Me.Alive() is not { } me)
            return false;
        if (skillInfo.campType == SkillBase.CampType.Our)
            return FindFriend(skillInfo, me, ref posOrDir);
        bool takesPlace = skillInfo.castType == SkillBase.CastType.SelectPosition;
        foreach (var kind in near)
        {
            if (me.SearchActorByRange((Fix64)skillInfo.selectedRadius, kind, true, candidates).Count == 0)
                continue;
            if (!Choose(skillInfo, out var found))
                return false;
            posOrDir = (takesPlace ? found - me.LogicPos : found).ToVector2;
            return true;
        }
        var view = GetMainPlayerPreSelectRect();
        foreach (var kind in inView)
        {
            if (me.SearchActorByRect(view, kind, true, candidates).Count == 0)
                continue;
            if (!Choose(skillInfo, out var found))
                return false;
            // Too far to be hit: the edge of the range on the way there.
            posOrDir = (takesPlace ? (found - me.LogicPos).normalized * (Fix64)skillInfo.selectedRadius : found).ToVector2;
            return true;
        }
        return false;
    }

    /// <summary>Empty without a main player.</summary>
    public Box2 GetMainPlayerPreSelectRect()
    {
        if (Me.Alive() is not { } me)
            return default;
        var centre = new FixVector2(me.LogicPos.x, me.LogicPos.y + (Fix64)DataManager.Constant.GameCmeraHeight);
        return skillPreSelectRange = Box2.Around(centre.ToVector2, skillPreSelectRange.Size);
    }

    /// <summary>Whom the skill can help where he stands: for one that looks for the weakest, the hurt before all others.</summary>
    private bool FindFriend(SkillBase skill, Player me, ref Vec2 posOrDir)
    {
        bool takesPlace = skill.castType == SkillBase.CastType.SelectPosition;
        // No direction leads to oneself.
        bool isForOthers = !takesPlace || skill.castTargetType == SkillBase.CastTargetType.Partner;
        candidates.Clear();
        AddFriends(ActorManager.GetPlayers(), skill, me, isForOthers);
        if (candidates.Count == 0 && skill.isApplyNPC)
            AddFriends(ActorManager.GetNPCs(), skill, me, isForOthers);
        if (skill.rangeType == SkillBase.SelectTargetType.MinHp && candidates.Exists(static friend => !friend.IsFullHP))
            candidates.RemoveAll(static friend => friend.IsFullHP);
        if (!Choose(skill, out var found))
            return false;
        posOrDir = (takesPlace ? found - me.LogicPos : found).ToVector2;
        return true;
    }

    /// <summary>Also those whom enemies can't see.</summary>
    private void AddFriends<T>(List<T> actors, SkillBase skill, Player me, bool isForOthers) where T : AnimActorBase
    {
        foreach (var actor in actors)
        {
            if (actor.camp == me.camp && actor.IsAlive && !(isForOthers && actor == me)
                && (actor.LogicPos - me.LogicPos).ToVector2.Length <= skill.selectedRadius)
            {
                candidates.Add(actor);
            }
        }
    }

    /// <summary>False when none of the candidates is on a side that the skill is for.</summary>
    private bool Choose(SkillBase skill, out FixVector2 posOrDir)
    {
        posOrDir = skill.SkillAutoSearchTargetPos(candidates);
        return posOrDir != FixVector2.zero;
    }
}
