namespace ZyQ.Bots;

/// <summary>Plays the first card whose effect fits the moment.</summary>
public sealed class UseSkillCard : BotAction<Player>
{
    /// <summary>Cards that help or carry away wait until less than this share of the hit points is left.</summary>
    [Authored, Share] public Shared<float> hpPercent = 1f;
    /// <summary>Without one, whoever the hero attacks.</summary>
    [Authored] public Shared<SceneObject> targetObject = new();
    /// <summary>Only these, the first ones first; empty for all that he holds.</summary>
    [Authored, TemplateName] public string[] skillCardList = [];

    public override TaskStatus Tick()
    {
        if (actor.IsGhost())
            return TaskStatus.Failure;
        var target = targetObject.Actor().Alive() ?? actor.CurAttackTarget;
        FixVector2 dir = target.Alive() is null ? actor.GetDirVector() : (target.LogicPos - actor.LogicPos).normalized;
        foreach (string card in skillCardList.Length > 0 ? skillCardList : actor.skillCards)
        {
            if (!string.IsNullOrEmpty(card) && actor.IsSkillCard(card) && Fits(card, target) && BotFight.PlayCard(actor, card, dir))
                return TaskStatus.Success;
        }
        return TaskStatus.Failure;
    }

    private bool Fits(string card, AnimActorBase target)
    {
        if (BotFight.EffectsOf(card) is not { } effects)
            return false;
        if (effects.Contains(SkillEffectType.Mercenary))
            return true;
        if ((effects.Contains(SkillEffectType.Move) || effects.Contains(SkillEffectType.Buff)) && actor.CurHPPercent < (Fix64)hpPercent.Value)
            return true;
        bool strikes = effects.Contains(SkillEffectType.ATK) || effects.Contains(SkillEffectType.Control);
        return strikes && actor.ActorAliveAndInRange(target, (Fix64)(SkillManager.GetSkillPrefab(card).Alive()?.rangeRadius ?? 0));
    }
}
