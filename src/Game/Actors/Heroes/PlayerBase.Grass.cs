namespace ZyQ;

/// <summary>Hiding in grass, and being exposed by giving or taking damage.</summary>
public partial class PlayerBase
{
    [Authored] public Vec2 grassRange;
    [Authored] public Vec2 grassRangeOffset;

    /// <summary>The grass that the unit stands in during this step.</summary>
    public Grass inGrass;

    public Box2 rcGrassRange;

    /// <summary>Seconds left during which grass doesn't hide.</summary>
    public Fix64 exposeInGrassCD;

    /// <summary>The grass of the map hides the unit, or would if no enemy stood in it.</summary>
    private bool isUnderGrass;

    /// <summary>Milliseconds of logic time.</summary>
    private int exposedUntil;

    public bool IsExposed => GameLogicProcess.NowTime <= exposedUntil;

    private bool IsOfMainPlayerCamp => GameManager.Ins.Alive()?.IsMainPlayerCamp(camp) ?? false;

    public void SetGrassCampBitFlag()
    {
        if (IsDead || GrassManager.Ins.Alive() is not { } manager)
            return;
        if (exposeInGrassCD > Fix64.Zero)
            exposeInGrassCD -= GameTime.deltaTime;
        inGrass = null;
        Vec2 corner = (LogicPos + (FixVector2)grassRangeOffset - (FixVector2)grassRange / 2).ToVector2;
        rcGrassRange = new Box2(corner.X, corner.Y, grassRange.X, grassRange.Y);
        if (manager.centerNoGrassRect.Contains(rcGrassRange.Min) && manager.centerNoGrassRect.Contains(rcGrassRange.Max))
            return;
        for (int n = 0; n < manager.grassNodes.Count; n++)
        {
            var node = manager.grassNodes[n];
            if (!node.rect.Overlaps(rcGrassRange))
                continue;
            for (int r = 0; r < node.grassRects.Count; r++)
            {
                if (node.grassRects[r].rect.Overlaps(rcGrassRange))
                    MarkGrasses(node.grassRects[r].grasses);
            }
        }
    }

    public void CheckHideInGrasses()
    {
        bool wasUnderGrass = isUnderGrass;
        var grass = inGrass.Alive();
        isUnderGrass = grass is not null && exposeInGrassCD <= Fix64.Zero && !IsExposed;
        if (isUnderGrass)
        {
            HideInGrass(grass.hideCampBitFlag == 1 << (int)camp);
            return;
        }
        grass?.Transluncent(true);
        // What a buff or a skill hides is theirs to show.
        if (wasUnderGrass)
            ShowOutOfGrass();
    }

    /// <summary>No grass hides the unit until the end of the next step. Whoever exposes it goes on doing so.</summary>
    public void Expose()
    {
        exposedUntil = GameLogicProcess.NowTime + GameLogicProcess.FRAME_TIME;
        ShowOutOfGrass();
    }

    public void HideInGrass(bool allSameCamp) => Hide(HasInvisibleBuff || allSameCamp, IsOfMainPlayerCamp);

    public override void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType)
    {
        if (behiter.actorType is not (ActorType.BrokenObstacle or ActorType.Grass))
            ExposeInGrass();
        base.OnAttackDecreaseHP(deltaHP, behiter, attackType);
    }

    public override void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent)
    {
        ExposeInGrass();
        base.DecreaseHPIgonreBuff(deltaHP, attacker, attackType, dispatchBehitEvent);
    }

    private void ShowOutOfGrass() => ComeOut(IsOfMainPlayerCamp);

    private void ExposeInGrass()
    {
        if (inGrass.Alive() is not null)
            exposeInGrassCD = (Fix64)DataManager.Constant.Fr__ThickBare;
    }

    /// <summary>The first grass that holds the unit's place is the one that it stands in.</summary>
    private void MarkGrasses(List<Grass> grasses)
    {
        Vec2 place = LogicPos.ToVector2;
        for (int i = 0; i < grasses.Count; i++)
        {
            var grass = grasses[i];
            if (grass.IsDead || !grass.rcRange.Overlaps(rcGrassRange))
                continue;
            grass.hideCampBitFlag |= 1 << (int)camp;
            if (IsOfMainPlayerCamp)
                grass.Transluncent(true);
            if (inGrass.Alive() is null && grass.rcRange.Contains(place))
                inGrass = grass;
        }
    }

    /// <summary>Whoever is seen in grass is drawn through it.</summary>
    private void LookThroughGrass()
    {
        if (inGrass.Alive() is null || (!IsOfMainPlayerCamp && exposeInGrassCD <= Fix64.Zero && IsHideInGrass))
            return;
        EnableTransluncent(true);
        ApplyMeshColor();
    }
}
