/*
 * Answers how far loading is and starts the loading of heroes, skins and weapons.
 * PreloadPlayerSpawnPools keeps the four rosters for the later spawning and sends each entry
 * through PreloadHeroPool. That requests the pools and, once the hero's template arrives,
 * AddPreparedPlayer puts an instance into ActorManager.playerMap under the user's id. PreloadHero
 * does the same for a single hero and reports back through a callback.
 */
namespace ZyQ;

/// <summary>How far the round's loading is.</summary>
public partial class GameManager
{
    private const string WeaponPools = "Prefab/Char_Avatar_Pool/Weapon/";
    private const string SkinPools = "Prefab/Char_Avatar_Pool/Skin/";

    /// <summary>In a battle, or on the way into it.</summary>
    internal bool IsBusy => isBattleRunning || IsLoading();

    /// <summary>
    /// Without a game mode this and IsAllLoadingDone are both false, so a false here does not mean
    /// that loading has finished.
    /// </summary>
    [Scripted] public bool IsLoading() => gameMode is not null && gameMode.IsLoading();
    [Scripted] public bool IsAllLoadingDone() => gameMode is not null && gameMode.IsAllLoadingDone();
    [Scripted] public float GetLoadingProcess() => gameMode?.GetLoadingProcess() ?? ObjectPool.GetResourcesLoadProgress();
    /// <summary>
    /// Differs from IsAllLoadingDone only without a game mode: then the object pool's own requests
    /// decide.
    /// </summary>
    [Scripted] public bool IsLoadingFinished() => gameMode?.IsAllLoadingDone() ?? ObjectPool.IsAllAsyncResourcesLoadFinished();
    [Scripted] public void HeroLoadingDone() { }

    public void PreloadPlayerSpawnPools(
        List<game.UserGameInfo> red,
        List<game.UserGameInfo> blue,
        List<game.UserGameInfo> pink,
        List<game.UserGameInfo> green,
        bool loadSkinWeaponPool)
    {
        // CreateAllActors and its counterpart for the abyss spawn from these fields. The lists
        // themselves are kept, not copies, and none may be null, because PreloadRoster walks
        // through each; a camp without players needs an empty list.
        redUseGameInfoList = red;
        blueUseGameInfoList = blue;
        pinkUseGameInfoList = pink;
        greenUseGameInfoList = green;
        PreloadRoster(red, loadSkinWeaponPool);
        PreloadRoster(blue, loadSkinWeaponPool);
        PreloadRoster(pink, loadSkinWeaponPool);
        PreloadRoster(green, loadSkinWeaponPool);
    }

    public void PreloadHeroPool(game.UserGameInfo info, bool loadSkinWeaponPool)
    {
        var row = DataManager.GameData.GetHeroInfoById(info.heroId);
        if (row is null)
            return;
        ObjectPool.LoadAsyncSpawnPoolByPath(poolConfigs.PlayerPath, row.ResId, true);
        // The callback captures this number and not the info, so a later change of the info cannot
        // file the hero under another user.
        int userId = info.userId;
        ObjectPool.LoadResourceAsync(poolConfigs.PlayerPath, row.ResId, false, template => AddPreparedPlayer(userId, template));
        if (!loadSkinWeaponPool)
            return;

        // A weapon chosen by the user goes before the hero's own; 0 means none chosen. An unknown
        // id is logged, while a known weapon without a resource name is passed over silently. The
        // skin below follows the same rules.
        int weaponId = info.weaponId != 0 ? info.weaponId : row.WeaponID;
        var weapon = DataManager.GameData.GetWeaponInfoById(weaponId);
        if (weapon is null)
            Log.Error($"武器 Id: {weaponId} 不存在！");
        else if (IsSet(weapon.ResId))
            ObjectPool.LoadAsyncSpawnPoolByPath(WeaponPools, weapon.ResId, false);

        int skinId = info.skinId != 0 ? info.skinId : row.SkinId;
        var skin = DataManager.GameData.GetSkinInfoById(skinId);
        if (skin is null)
            Log.Error($"皮肤 Id: {skinId} 不存在！");
        else if (IsSet(skin.PrefabResId))
            ObjectPool.LoadAsyncSpawnPoolByPath(SkinPools, skin.PrefabResId, false);
    }

    /// <summary>Loads one hero without skin and weapon and prepares it for its user, outside the loading of a round.</summary>
    public void PreloadHero(game.UserGameInfo info, Action done)
    {
        // For an unknown hero nothing is loaded and done is not called, so a caller must not wait
        // for it unconditionally.
        if (DataManager.GameData.GetHeroInfoById(info.heroId) is not { } row)
            return;
        ObjectPool.LoadAsyncSpawnPoolByPath(poolConfigs.PlayerPath, row.ResId, true);
        int userId = info.userId;
        ObjectPool.LoadResourceAsync(poolConfigs.PlayerPath, row.ResId, false, template =>
        {
            AddPreparedPlayer(userId, template);
            // Asks the map and not the outcome of this load: done also runs when the user already
            // had a prepared player, but not when the template yielded none.
            if (ActorManager.playerMap.ContainsKey(userId))
                done();
        });
    }

    private static void AddPreparedPlayer(int userId, Template template)
    {
        // The first prepared player of a user stays. Without this test a second load would replace
        // the entry and leave the earlier instance outside the map.
        if (template.Alive() is null || ActorManager.playerMap.ContainsKey(userId))
            return;
        if (Assets.Instantiate(template).Get<Player>() is { } player)
            ActorManager.playerMap[userId] = player;
    }

    private void PreloadRoster(List<game.UserGameInfo> roster, bool loadSkinWeaponPool)
    {
        foreach (var info in roster)
            PreloadHeroPool(info, loadSkinWeaponPool);
    }
}
