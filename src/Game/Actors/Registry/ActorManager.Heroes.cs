/*
 * SpawnPlayer turns the hero prepared in playerMap into a fighter: it reads the hero row, lays
 * weapon, skin, head wear and force over it, sums the attributes, spawns it and files it in the
 * lists. AddLobbyPlayer goes the same way for the town, with its own camp and settings, and then
 * moves the hero to its place. Later steps build on earlier ones: the hero's own skills come first
 * because weapon and skin replace some of them, and the attributes need the quality already
 * stored.
 */
namespace ZyQ;

/// <summary>Heroes come in: from the prepared object of their user.</summary>
public static partial class ActorManager
{
    public static Player SpawnPlayer(
        int userId, string heroResId, Camp camp, int heroQuality, int weaponId, int weaponQuality, int skinId, Vec3 spawnPos,
        int headWearId, int forceId, bool haveForcePass, int achievementId, AchievementLevel achievementLevel,
        int fightSetting, string roleName, bool loadSkinWeaponPool)
    {
        // The user must have an entry in playerMap; the indexer throws for an unknown id.
        var player = playerMap[userId];
        player.userID = userId;
        player.Init();
        var data = DataManager.GameData;
        var hero = data.GetHeroInfoByResId(heroResId);
        if (hero.SkillIds.Count > 0)
            player.skills = SkillResources(hero.SkillIds);
        if (hero.CommonAttackSkillIdList.Count > 0)
            player.commonAttackSkills = SkillResources(hero.CommonAttackSkillIdList);

        // An id of 0 means the hero's default, as for skin, head wear and force below: weaponId 0
        // takes hero.WeaponID, 7 takes row 7. An id without a row skips that item, and a missing
        // weapon also adds no attributes.
        var weapon = data.GetWeaponInfoById(weaponId == 0 ? hero.WeaponID : weaponId);
        if (weapon is not null)
            TakeWeapon(player, hero, weapon, loadSkinWeaponPool);
        if (data.GetSkinInfoById(skinId == 0 ? hero.SkinId : skinId) is { } skin)
            TakeSkin(player, hero, skin, loadSkinWeaponPool);
        if (data.GetHeadWearInfoById(headWearId == 0 ? hero.HeadWearId : headWearId) is { } headWear)
            player.ChangeHeadWear(hero.HeadWearMatName, headWear.ResId);
        if (data.GetForceInfoById(forceId == 0 ? hero.ForceId : forceId) is { } force)
            player.ShowForceEffect(force.SskeletonFx);

        player.roleName = roleName;
        player.achievementId = achievementId;
        player.haveForcePass = haveForcePass;
        player.achievementLevel = achievementLevel;
        player.camp = camp;
        player.spawnPoint = spawnPos.XY;
        player.heroQuality = heroQuality;
        player.heroId = hero.Id;
        TakeAttributes(player, hero, weapon, weaponQuality);
        player.BuildSkillAccumulates();

        // Camp, spawn point, skills and attributes are set by now, so OnSpawn starts with the
        // equipped hero.
        player.OnSpawn((FixVector2)spawnPos);
        players.Add(player);
        (player.IsHuman() ? humanPlayers : robotePlayers).Add(player);
        player.AttackStrategy = CommonHelper.GetFightSetting(fightSetting, FightSettingType.FST_AttackStrategy)
            ? AttackStrategy.AS_Distance
            : AttackStrategy.AS_HP;
        return player;
    }

    /// <summary>None when the hero isn't in the tables.</summary>
    public static Player AddLobbyPlayer(game.UserGameInfo useGameInfo, FixVector2 pos)
    {
        if (DataManager.GameData.GetHeroInfoById(useGameInfo.heroId) is not { } hero)
            return null;
        // Spawned at zero, with weapon quality 0 and no pool loading; the real position is written
        // to LogicPos afterwards.
        var player = SpawnPlayer(
            useGameInfo.userId, hero.ResId, Camp.Yellow, useGameInfo.heroQuality, useGameInfo.weaponId, 0, useGameInfo.skinId, Vec3.Zero,
            useGameInfo.headWearId, useGameInfo.forceId, useGameInfo.haveGoldForce, useGameInfo.achievementId,
            (AchievementLevel)useGameInfo.achievementLevel, 0, useGameInfo.roleName, false);
        if (GameManager.Ins.IsMe(useGameInfo.userId))
            GameManager.Ins.mainPlayer = player;
        player.LogicPos = pos;
        player.canRespawn = false;
        player.ShowBarHP(false);
        return player;
    }

    /// <summary>An id without a row leaves its slot empty.</summary>
    private static string[] SkillResources(List<int> skillIds)
    {
        // Slots keep the order of the ids: 10, 99, 12 with no row for 99 gives the resource of 10,
        // null, the resource of 12.
        var resources = new string[skillIds.Count];
        for (int i = 0; i < resources.Length; i++)
            resources[i] = DataManager.GameData.GetSkillInfoById(skillIds[i])?.ResId;
        return resources;
    }

    private static void TakeWeapon(Player player, HeroInfo hero, WeaponInfo weapon, bool loadPool)
    {
        if (loadPool)
            ObjectPool.AppendToMainSpawnPool("Prefab/Char_Avatar_Pool/Weapon/" + weapon.ResId, weapon.ResId);
        ReplaceSkills(player, weapon.NewSkills);
        // An empty list keeps the hero's own common attacks; otherwise the weapon's list replaces
        // them whole.
        if (weapon.CommonAttackSkills.Count > 0)
            player.commonAttackSkills = SkillResources(weapon.CommonAttackSkills);
        player.ChangeWeapon(hero.WeaponMatName, weapon.Texture, hero.WeaponFxMatName, weapon.FxTextureName, weapon.AmbiLight, weapon.ParticleEffect);
    }

    private static void TakeSkin(Player player, HeroInfo hero, SkinInfo skin, bool loadPool)
    {
        if (loadPool)
            ObjectPool.AppendToMainSpawnPool("Prefab/Char_Avatar_Pool/Skin/" + skin.PrefabResId, skin.PrefabResId);
        ReplaceSkills(player, skin.ReplaceSkills);
        player.ChangeSkin(hero.SkinMatName, skin.ResId, skin.SskeletonFx);
        if (DataManager.GameData.GetSkillInfoById(skin.SkillId) is { } passive)
            player.AddOnePassiveSkill(passive.ResId);
    }

    private static void ReplaceSkills(Player player, List<int> newSkills)
    {
        // In the town nobody fights, and no skills are loaded.
        if (GameManager.Ins.IsLobbyMode)
            return;
        foreach (int id in newSkills)
        {
            // The row of the new skill names in ReplaceSkillId the one it takes over; both rows
            // must exist, or the id is passed over. If skill 21 names 5, the resource of 21 takes
            // the place of that of 5.
            if (DataManager.GameData.GetSkillInfoById(id) is { } skill && DataManager.GameData.GetSkillInfoById(skill.ReplaceSkillId) is { } replaced)
                player.ReplaceSkill(replaced.ResId, skill.ResId);
        }
    }

    private static void TakeAttributes(Player player, HeroInfo hero, WeaponInfo weapon, int weaponQuality)
    {
        // Speed and strike come back as integers by ref, so they pass through locals; strike is in
        // percent, and 25 is stored as 0.25.
        int moveSpeed = 0;
        int criticalStrike = 0;
        Login.GetHeroAttribut(hero.Id, player.heroQuality, ref player.pyAtk, ref player.maxHP, ref moveSpeed, ref criticalStrike, ref player.criticalPower);
        player.speed = moveSpeed;
        player.criticalRate = criticalStrike / 100f;
        if (weapon is not null)
        {
            int attack = 0, hp = 0, speed = 0, strike = 0, damage = 0;
            Login.GetWeaponAttribut(weapon.Id, weaponQuality, ref attack, ref hp, ref speed, ref strike, ref damage);
            // The weapon adds to the hero's values: a strike of 25 from the hero and 5 from the
            // weapon give a rate of 0.25 + 0.05 = 0.3.
            player.pyAtk += attack;
            player.maxHP += hp;
            player.speed += speed;
            player.criticalRate += strike / 100f;
            player.criticalPower += damage;
        }
        player.maxMP = hero.CriticalMpMax;
        player.recoverMP = hero.CriticalMpRestore;
        player.maxXP = hero.CriticalXpMax;
        player.recoverXP = hero.CriticalXpRestore;
        player.hitRecoverXP = hero.CriticalXpGrowth;
    }
}
