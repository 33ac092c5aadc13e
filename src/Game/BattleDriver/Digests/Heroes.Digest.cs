/*
 * Adds what heroes know beyond other actors: PlayerBase covers mana, current state and skill
 * cooldowns, and Player adds growth, cards and the timers of its own upkeep. Both call their base
 * first, so a Player's digest runs through the whole chain.
 */
namespace ZyQ;

public abstract partial class PlayerBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(CurMP);
        digest.Add(curMaxMP);
        digest.Add(fAutoIncreaseMPTime);
        // Both the machine and its state may be missing; the digest then gets null instead of the
        // step failing.
        digest.Add(fsm?.CurState?.id);
        digest.Add(isInUnusualState);
        digest.Add(exposeInGrassCD);
        digest.Add(useSkillTickTime);
        digest.Add(cacheSkillInfo?.cacheSkillId);
        digest.Add(linkedSkills.Count);
        // Records are only ever added in the order of use, so their times alone tell them apart.
        for (int i = 0; i < skillsCD.Count; i++)
            digest.Add(skillsCD[i].curCD);
        for (int i = 0; i < triggerSkillCDList.Count; i++)
            digest.Add(triggerSkillCDList[i].curCD);
        for (int i = 0; i < skillAccumulateList.Count; i++)
        {
            // The count goes in beside the cooldown, since two runs may agree in one and differ in
            // the other.
            digest.Add(skillAccumulateList[i].count);
            digest.Add(skillAccumulateList[i].curCD);
        }
    }
}

public partial class Player
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(CurXP);
        digest.Add(Force);
        digest.Add(GrowPropertyCount);
        digest.Add(isAutoAttackCurTarget);
        digest.Add(lastOperationTime);
        digest.Add(decreaseHPTime);
        digest.Add(autoRecoverHPAccumTime);
        foreach (string card in skillCards)
            digest.Add(card);
    }
}
