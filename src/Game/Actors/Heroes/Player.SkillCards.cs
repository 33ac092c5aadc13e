/*
 * Holds the hero's picked-up skill cards and keeps the local player's card buttons in step with
 * them. AddSkillCard fills the first free slot, and OnUseSkillFinished empties one through
 * ClearSkillCard. On death DropSkillCard may throw cards back onto the map as pickups. Slots are
 * emptied through ClearSlot, so that array and button change together.
 */
namespace ZyQ;

/// <summary>Two slots for skill cards: filled by picking up, emptied by use and by death.</summary>
public partial class Player
{
    /// <summary>One skill id per slot; empty or none for a free slot.</summary>
    public string[] skillCards = new string[2];

    /// <summary>
    /// Returns true only if the card was stored; ghosts, the dead and heroes with full slots get
    /// false.
    /// </summary>
    public bool AddSkillCard(string skillCardResID, SkillBase skill)
    {
        if (IsGhost() || IsDead)
            return false;
        for (int i = 0; i < skillCards.Length; i++)
        {
            if (!string.IsNullOrEmpty(skillCards[i]))
                continue;
            skillCards[i] = skillCardResID;
            // Other heroes have no button here, but their slot is filled all the same, since the
            // cards are battle state and the button is only display.
            if (CardButton(i).Alive() is { } button)
            {
                button.Init(skillCardResID);
                UIBattle.Ins.TellCard(skillCardResID);
            }
            return true;
        }
        if (IsMe())
            UIBattle.Ins.Alive()?.OnAddSkillCardHint(true, skill);
        return false;
    }

    public void ClearSkillCard(string skillId)
    {
        // An empty id would match a free slot, so it is turned away first. If both slots hold the
        // same card, only the first is cleared.
        int slot = string.IsNullOrEmpty(skillId) ? -1 : Array.IndexOf(skillCards, skillId);
        if (slot >= 0)
            ClearSlot(slot);
    }

    public void ClearAllSkillCard()
    {
        for (int i = 0; i < skillCards.Length; i++)
            ClearSlot(i);
    }

    public bool HasSkillCard()
    {
        foreach (string card in skillCards)
        {
            if (!string.IsNullOrEmpty(card))
                return true;
        }
        return false;
    }

    public bool HasEmptySkillCardSlot()
    {
        foreach (string card in skillCards)
        {
            if (string.IsNullOrEmpty(card))
                return true;
        }
        return false;
    }

    public bool HasSkillCardResId(string id) => false;

    public bool IsSkillCard(string skillResId) => Array.IndexOf(skillCards, skillResId) >= 0;

    /// <summary>Neither the dead nor ghosts play cards, nor who is stunned or held.</summary>
    public bool CanPlayCard(string skillResId) => IsAlive && !IsInUnusualState && IsSkillCard(skillResId);

    public void DropSkillCard()
    {
        // In dungeon battles only ghosts drop their cards; in other modes every hero does.
        if (!HasSkillCard() || GameManager.Ins.gameMode is not { } mode || (GameManager.Ins.IsDungeonBattleGameMode && !IsGhost()))
            return;
        for (int i = 0; i < skillCards.Length; i++)
        {
            if (string.IsNullOrEmpty(skillCards[i]) || !mode.skillCardDropConfigs.TryGetValue(skillCards[i], out var row))
                continue;
            // Each filled slot with a drop entry is drawn for separately, so a death can drop both
            // cards, one or none. A card that fails the draw stays in its slot.
            if (!GameLogicProcess.RandomProbability(row.DropProbability))
                continue;
            ClearSlot(i);
            ThrowCard(row);
        }
    }

    private void ThrowCard(SkillCard row)
    {
        if (PickupScatter.Drop(row.SkillProps, PickupScatter.OutOfCorner(LogicPos)).Alive() is not { } card)
            return;
        // Marks the pickup as a card and gives it the skill id from the drop entry.
        card.isSkillCard = true;
        card.skillCardResID = row.SkillResources;
    }

    private void ClearSlot(int slot)
    {
        skillCards[slot] = "";
        if (CardButton(slot).Alive() is not { } button)
            return;
        // Reached only when the local player's own button was found, so emptying another hero's
        // slot leaves the HUD untouched.
        UIBattle.Ins.skillLimit = null;
        button.Init("");
    }

    /// <summary>The local player's own button, none for anybody else.</summary>
    private UltraSkillButton CardButton(int slot)
    {
        var buttons = IsMe() ? UIBattle.Ins.Alive()?.skillCardButtons : null;
        // The HUD may have fewer buttons than there are slots; a slot beyond them has no button.
        return buttons is not null && slot < buttons.Length ? buttons[slot] : null;
    }
}
