namespace ZyQ;

/// <summary>How bots cast: directly on the hero, with a pause between two actions.</summary>
public static class BotFight
{
    /// <summary>Each call draws the length of the pause anew.</summary>
    public static bool IsPausing(Player player) => GameTime.timef - player.AILastTime < (Fix64)player.AICDTime;

    public static void StartPause(Player player) => player.AILastTime = GameTime.timef;

    /// <summary>Casts a skill and counts its use.</summary>
    public static bool Cast(Player player, string skillResId, FixVector2 pos, FixVector2 dir)
    {
        if (!player.UseSkill(skillResId, pos, dir, null))
            return false;
        player.OnUseSkillFinished(skillResId);
        return true;
    }

    /// <summary>Plays a skill card at the hero's place and frees its slot.</summary>
    public static bool PlayCard(Player player, string skillResId, FixVector2 dir)
    {
        if (!player.CanPlayCard(skillResId) || SkillManager.PlayerCastSkill(player, skillResId, player.LogicPos, dir).Alive() is null)
            return false;
        player.ClearSkillCard(skillResId);
        return true;
    }

    public static List<SkillEffectType> EffectsOf(string skillResId) => DataManager.GameData.GetSkillInfoByResId(skillResId)?.SkillEffectType;
}
