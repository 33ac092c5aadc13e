namespace ZyQ;

/// <summary>The after-images of a dash: authored on the skill, run on the hero for as long as the skill lives.</summary>
internal static class DashTrail
{
    /// <summary>None when the skill's template has none.</summary>
    public static GhostShadowEffect Begin(SkillBase skill, ref GhostShadowEffect config, PlayerBase hero)
    {
        if (config.Alive() is null && skill.Get<GhostShadowEffect>() is { } authored)
        {
            config = authored;
            config.Enabled = false;
        }
        if (config.Alive() is null)
            return null;
        var trail = hero.Object.Add<GhostShadowEffect>();
        trail.CopyFrom(config);
        return trail;
    }

    public static void End(ref GhostShadowEffect trail)
    {
        trail.Alive()?.Destroy();
        trail = null;
    }
}
