using ZyQBase;

namespace ZyQ;

/// <summary>How bots cast: directly on the hero, with a pause between two actions.</summary>
public static class BotFight
{
    /// <summary>Each call draws the length of the pause anew.</summary>
    public static bool IsPausing(Player player) => default /*shape*/;

    public static void StartPause(Player player) { /*shape*/ }

    /// <summary>Casts a skill and counts its use.</summary>
    public static bool Cast(Player player, string skillResId, FixVector2 pos, FixVector2 dir) => default /*shape*/;

    /// <summary>Plays a skill card at the hero's place and frees its slot.</summary>
    public static bool PlayCard(Player player, string skillResId, FixVector2 dir) => default /*shape*/;
}
