namespace ZyQ;

/// <summary>A patch of grass that hides those inside as long as they are of one camp.</summary>
public partial class SkillGrass : SkillAOE
{
    public bool allSameCamp = true;
    /// <summary>Each actor once, in the order they came in.</summary>
    public List<MoveableAnimActor> actors = new();

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(allSameCamp);
        digest.Add(actors.Count);
    }

    /// <summary>Friends hide and enemies reveal them, so both count whomever the skill is for.</summary>
    protected override void OnTouchActor(AnimActorBase actor)
    {
        if (actor is not MoveableAnimActor { IsAlive: true } walker)
            return;
        if (!actors.Contains(walker))
            actors.Add(walker);
        CheckSameCamp();
    }

    protected override void OnTriggerLeave2DImpl(AnimActorBase actor)
    {
        if (actor is not MoveableAnimActor walker)
            return;
        if (walker.IsAlive)
            Uncover(walker);
        actors.Remove(walker);
        CheckSameCamp();
        TickImpl();
    }

    protected override void InitSkillImpl()
    {
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEAD, OnDead);
        base.InitSkillImpl();
    }

    /// <summary>Who is hidden is the same on every client; how it looks depends on whose eyes see it.</summary>
    protected override void TickImpl()
    {
        for (int i = 0; i < actors.Count; i++)
        {
            if (actors[i].Alive() is not { IsAlive: true } actor)
                continue;
            if (actor is PlayerBase { IsExposed: true, HasInvisibleBuff: false })
            {
                Uncover(actor);
                continue;
            }
            actor.Hide(allSameCamp || actor.HasInvisibleBuff, IsOurs(actor));
            ShowCovered(actor);
        }
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        for (int i = 0; i < actors.Count; i++)
        {
            if (actors[i].Alive() is { IsAlive: true } actor)
                Uncover(actor);
        }
        actors.Clear();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEAD, OnDead);
    }

    private static void Uncover(MoveableAnimActor actor)
    {
        actor.ComeOut(IsOurs(actor));
        actor.ForceInvisible(false);
    }

    private void CheckSameCamp()
    {
        allSameCamp = true;
        for (int i = 1; i < actors.Count && allSameCamp; i++)
            allSameCamp = actors[i].camp == actors[i - 1].camp;
        if (actors.Count >= 2)
            LookForMainPlayerCamp();
    }

    private void OnDead(object[] p)
    {
        if (p[0] is MoveableAnimActor fallen && actors.Remove(fallen))
            CheckSameCamp();
    }
}
