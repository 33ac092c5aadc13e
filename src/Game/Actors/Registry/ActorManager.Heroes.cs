using ZyQBase;

namespace ZyQ;

/// <summary>Heroes come in: from the prepared object of their user.</summary>
public static partial class ActorManager
{
    public static Player SpawnPlayer(
        int userId, string heroResId, Camp camp, int heroQuality, int weaponId, int weaponQuality, int skinId, Vec3 spawnPos,
        int headWearId, int forceId, bool haveForcePass, int achievementId, AchievementLevel achievementLevel,
        int fightSetting, string roleName, bool loadSkinWeaponPool) => default /*shape*/;

    /// <summary>None when the hero isn't in the tables.</summary>
    public static Player AddLobbyPlayer(game.UserGameInfo useGameInfo, FixVector2 pos) => default /*shape*/;
}
