namespace ZyQ;

/// <summary>What a hero takes into battle. A consent changes nothing yet: what he wears now follows as a gain.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.ChangeSkin)]
    public static void OnChangeSkinReq(int skinId, int heroId, int wait = 10) =>
        Ask<game.ChangeSkinAck>(new game.ChangeSkinReq { skinId = skinId, heroId = heroId }, wait, static _ => { });

    [ScreenEvent(ZyQUIEvent.ChangeHeadWear)]
    public static void OnChangeHeadWearReq(int headWearId, int heroId, int wait = 10) =>
        Ask<game.ChangeHeadWearAck>(new game.ChangeHeadWearReq { headWearId = headWearId, heroId = heroId }, wait, static _ => { });

    [ScreenEvent(ZyQUIEvent.ChangeForce)]
    public static void OnChangeForceReq(int forceId, int heroId, int wait = 10) =>
        Ask<game.ChangeForceAck>(new game.ChangeForceReq { forceId = forceId, heroId = heroId }, wait, static _ => { });

    /// <summary>Here the hero comes first.</summary>
    [ScreenEvent(ZyQUIEvent.ChangeWeapon)]
    public static void OnChangeWeapon(int heroId, int weaponId, int wait = 10) =>
        Ask<game.ChangeWeaponAck>(new game.ChangeWeaponReq { heroId = heroId, weaponId = weaponId }, wait, static _ => { });

    /// <summary>Kept for screens and scripts: the skin comes as a gain.</summary>
    public static void UnlockSkinSuccessed(int skinId) { }

    private static void Dress(game.HeroDef worn)
    {
        var data = DataManager.GameData;
        if (worn is null || data.GetHeroByHeroId(worn.heroId) is not { } hero)
            return;
        if (data._SkinBySkinId.ContainsKey(worn.skinId))
            Wear(ref hero.DefSkinId, worn.skinId, "ChangeSkinSuccessEvent");
        if (data._HeadWearById.ContainsKey(worn.headWearId))
            Wear(ref hero.DefHeadWearId, worn.headWearId, "ChangeHeadWearSuccessEvent");
        if (data._ForceById.ContainsKey(worn.forceId))
            Wear(ref hero.DefForceId, worn.forceId, "ChangeForceSuccessEvent");
        if (data._WeaponById.ContainsKey(worn.weaponId))
            Wear(ref hero.DefWeaponId, worn.weaponId, "ChangeWeaponSuccessEvent");
        else
            Log.Warn($"武器 ID {worn.weaponId} 不存在！");
    }

    private static void Wear(ref int place, int id, string eventName)
    {
        place = id;
        UIManager.Ins.Alive()?.BroadcastEvent(eventName);
    }
}
