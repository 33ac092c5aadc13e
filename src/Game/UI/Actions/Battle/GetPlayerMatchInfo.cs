/*
 * Looks up one player's match info by camp and place and copies it into the screen's variables,
 * then sends one event and finishes. Enter hands the info to Store, which writes the user and hero
 * ids first and then calls StoreHero, StoreWeapon, StoreRank and StoreSkin. StoreHero has to come
 * before the weapon and skin lookups, because they read the ids it leaves in weaponId and skinId.
 * The values are read once per entry, so a progress that moves on is only seen when the state is
 * entered again.
 */
namespace ZyQ;

/// <summary>What the card of a player shows while a match is loaded.</summary>
public class GetPlayerMatchInfo : MachineAction
{
    /// <summary>
    /// Stands in for a country of 0 when the picture is looked up.
    /// </summary>
    private const int NoCountry = 9000;

    [Authored] public Param<Camp> camp = new();

    /// <summary>Counts from 1.</summary>
    [Authored] public Param<int> index = new();

    [Authored] public Param<int> userId = new();
    [Authored] public Param<string> roleName = new();
    [Authored] public Param<int> heroId = new();
    [Authored] public Param<string> skinPosterResId = new();
    [Authored] public Param<Rank> skinRank = new();
    [Authored] public Param<string> skinName = new();
    [Authored] public Param<string> headImageId = new();
    [Authored] public Param<string> professionalIcon = new();
    [Authored] public Param<string> heroWeaponIcon = new();
    [Authored] public Param<Rank> heroWeaponRank = new();
    [Authored] public Param<int> userLevel = new();

    /// <summary>0 to 1.</summary>
    [Authored] public Param<float> loadingProcess = new();

    [Authored] public Param<int> weaponId = new();
    [Authored] public Param<string> rankIcon = new();
    [Authored] public Param<int> rankStars = new();
    [Authored] public Param<int> rankShowStars = new();
    [Authored] public Param<int> rankTitle = new();
    [Authored] public Param<int> heroQuality = new();
    [Authored] public Param<int> skinId = new();

    /// <summary>The picture of the player's country.</summary>
    [Authored] public Param<string> nation = new();

    [Authored] public Param<int> headWearId = new();
    [Authored] public Param<int> forceId = new();
    [Authored] public Param<int> stars = new();
    [Authored] public Param<bool> isHaveForcePass = new();
    [Authored] public MachineEvent successEvent;
    [Authored] public MachineEvent failEvent;

    public override void Enter()
    {
        // The screen counts from 1 and the match from 0, so index 1 asks for place 0. Without an
        // info Store isn't called, and the variables keep what they held.
        Send(Match.GetMatchInfo(camp.Value, index.Value - 1) is { } info && Store(info) ? successEvent : failEvent);
        Finish();
    }

    private bool Store(MatchInfo info)
    {
        userId.Value = info.matchUserInfo.userId;
        roleName.Value = info.matchUserInfo.roleName;
        heroId.Value = info.heroId;
        if (ActorManager.GetUser(info.matchUserInfo.userId).Alive() is not null)
            userLevel.Value = 0;
        // A missing hero ends in failEvent only if one is set. Otherwise the rest is still filled
        // in, with the weapon and skin ids that the variables already hold, and successEvent is
        // sent.
        if (!StoreHero(info) && failEvent is not null)
            return false;
        StoreWeapon(DataManager.GameData.GetWeaponInfoById(weaponId.Value));
        StoreRank(info);
        StoreSkin(DataManager.GameData.GetSkinInfoById(skinId.Value));
        return true;
    }

    /// <summary>What the player hasn't chosen is what the hero brings.</summary>
    private bool StoreHero(MatchInfo info)
    {
        if (DataManager.GameData.GetHeroInfoById(info.heroId) is not { } hero)
        {
            Log.Error($"查询 HeroConfig 表失败！！！  英雄ID : {info.heroId}");
            return false;
        }
        professionalIcon.Value = hero.ProfessionalIcon;
        headImageId.Value = hero.BattleIcon;
        // An id of 0 counts as not chosen: a skinId of 0 stores hero.SkinId, while 12 stores 12.
        skinId.Value = info.skinId != 0 ? info.skinId : hero.SkinId;
        weaponId.Value = info.weaponId != 0 ? info.weaponId : hero.WeaponID;
        headWearId.Value = info.headWearId != 0 ? info.headWearId : hero.HeadWearId;
        forceId.Value = info.forceId != 0 ? info.forceId : hero.ForceId;
        return true;
    }

    private void StoreWeapon(WeaponInfo weapon)
    {
        // An unknown weapon leaves the icon and rank of an earlier run in place.
        if (weapon is null)
            return;
        heroWeaponIcon.Value = weapon.ResId;
        heroWeaponRank.Value = weapon.Rank;
    }

    private void StoreRank(MatchInfo info)
    {
        rankIcon.Value = info.rankIcon;
        rankStars.Value = info.rankStars;
        rankShowStars.Value = info.rankShowStars;
        rankTitle.Value = info.rankTitle;
        heroQuality.Value = info.heroQuality;
        stars.Value = info.matchUserInfo.score;
        if (info.country == 0)
            info.country = NoCountry;
        nation.Value = DataManager.GetCountryIconRes(info.country);
        isHaveForcePass.Value = info.isHaveForcePass;
        // The float divisor keeps the fraction: 45 is stored as 0.45.
        loadingProcess.Value = info.loadingProcess / 100f;
    }

    private void StoreSkin(SkinInfo skin)
    {
        // As with the weapon, poster, rank and name stay as they were.
        if (skin is null)
            return;
        skinPosterResId.Value = skin.Poster;
        skinRank.Value = skin.Rank;
        skinName.Value = Lang.Text(skin.NameId);
    }
}
