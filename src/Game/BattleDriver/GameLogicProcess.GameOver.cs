using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Protocol;

namespace ZyQ;

/// <summary>The end of a round and the client's report of it.</summary>
public static partial class GameLogicProcess
{
    private static readonly (StatField Flag, SingleHonor Honour)[] honours =
    {
        (StatField.ThreeKill, SingleHonor.ThreeKill),
        (StatField.FourKill, SingleHonor.FourKill),
        (StatField.FiveKill, SingleHonor.FiveKill),
        (StatField.ZorVane, SingleHonor.ZorVane),
        (StatField.Assist, SingleHonor.Assist),
        (StatField.MostKill, SingleHonor.MostKill),
        (StatField.MostHero, SingleHonor.MostHero),
        (StatField.MostTreat, SingleHonor.MostTreat),
        (StatField.MostForce, SingleHonor.MostForce),
    };

    public static game.GameOverNtf gameOverNtf;

    /// <summary>The report is out and the server's notice awaited.</summary>
    public static bool hasSendGameOverRequest;

    public static void GameOver(RoundResult roundResult)
    {
        var root = GameManager.Ins;
        if (!isOnline)
        {
            root.EndRound2();
            Log.Info("游戏结束， 已收到 GameOverNtf 消息或单机游戏， 执行EndRound2() ！！！");
            return;
        }
        if (gameOverNtf is not null)
        {
            root.EndRound2();
            Log.Info("已收到 GameOverNtf，游戏结束！！！");
            return;
        }
        var report = new game.GameOverReq();
        if (root.IsDungeonBattleGameMode)
            SetDungeonGameOverInfo(report);
        else
            SetMatchGameOverInfo(report, roundResult);
        SendMsg(report, "game.GameOverAck", static _ => Log.Info("收到 game.GameOverAck 消息 发送GameOverReq成功"));
        hasSendGameOverRequest = true;
        Login.userIdAndPraiseCount.Clear();
        Log.Info("游戏结束， 向服务器发送 GameOverReq 消息 ！！！");
    }

    public static void OnGameOverNtf(game.GameOverNtf msg)
    {
        Log.Info($"收到 GameOverNtf 消息！ hasSendGameOverRequest: {hasSendGameOverRequest}");
        gameOverNtf = msg;
        if (!hasSendGameOverRequest)
            return;
        GameManager.Ins.EndRound2();
        hasSendGameOverRequest = false;
    }

    public static void SetMatchGameOverInfo(game.GameOverReq gameOverReq, RoundResult roundResult)
    {
        var root = GameManager.Ins;
        var info = new game.BattleInfo { time = BettleField.GetIntValue((int)StatField.BattleTime) };
        int mine = BettleField.GetIntValue((int)StatField.MyScore);
        int enemy = BettleField.GetIntValue((int)StatField.EnemyScore);
        if (root.IsAbysmDungeonBattleGameMode)
        {
            info.team1Diamonds = mine;
            info.team2Diamonds = enemy;
            info.team3Diamonds = BettleField.GetIntValue((int)StatField.PinkEnemyScore);
            info.team4Diamonds = BettleField.GetIntValue((int)StatField.GreenEnemyScore);
        }
        else
        {
            bool isRed = root.IsMainPlayerCamp(Camp.Red);
            info.team1Diamonds = isRed ? mine : enemy;
            info.team2Diamonds = root.IsMainPlayerCamp(Camp.Blue) ? mine : enemy;
            if (roundResult != RoundResult.Draw)
                info.winId = (roundResult == RoundResult.Win) == isRed ? 1 : 2;
        }
        GetBattleDataOfPlayer(info, root.redUseGameInfoList, root.GetMVPUserIdByCamp(Camp.Red), Camp.Red);
        GetBattleDataOfPlayer(info, root.blueUseGameInfoList, root.GetMVPUserIdByCamp(Camp.Blue), Camp.Blue);
        if (root.IsAbysmDungeonBattleGameMode)
        {
            GetBattleDataOfPlayer(info, root.pinkUseGameInfoList, root.GetMVPUserIdByCamp(Camp.Pink), Camp.Pink);
            GetBattleDataOfPlayer(info, root.greenUseGameInfoList, root.GetMVPUserIdByCamp(Camp.Green), Camp.Green);
        }
        gameOverReq.binfo = info;
    }

    public static void GetBattleDataOfPlayer(game.BattleInfo info, List<game.UserGameInfo> users, int mvpUserId, Camp camp)
    {
        var team = camp switch
        {
            Camp.Red => info.team1,
            Camp.Blue => info.team2,
            Camp.Pink => info.team3,
            Camp.Green => info.team4,
            _ => null,
        };
        if (team is null || users is null)
            return;
        foreach (var user in users)
        {
            var member = new game.BattleMember
            {
                userId = user.userId,
                roleName = user.roleName,
                roleIcon = user.roleIcon,
                heroId = user.heroId,
                mvp = user.userId == mvpUserId,
                userCountry = user.country,
                heroSkinId = user.skinId,
                heroWeaponId = user.weaponId,
                heroHeadWearId = user.headWearId,
                heroForceId = user.forceId,
                haveGoldForce = user.haveGoldForce,
            };
            if (ActorManager.GetUser(user.userId).Alive()?.Object is { } stats)
            {
                AddStats(member, stats);
                member.assist = BettleField.GetIntValue(stats, (int)StatField.AsstCount);
                member.diamond = BettleField.GetIntValue(stats, (int)StatField.AddForceCount);
                member.score = BettleField.GetFloatValue(stats, (int)StatField.Score).ToString("F1", CultureInfo.InvariantCulture);
                AddHonours(member, stats);
            }
            team.Add(member);
        }
    }

    public static void SetDungeonGameOverInfo(game.GameOverReq gameOverReq)
    {
        var root = GameManager.Ins;
        var member = new game.BattleMember
        {
            userId = root.loginServerID,
            roleName = Login.roleName,
            roleIcon = Login.roleIcon,
            heroId = Login.curHeroId,
            userCountry = Login.country,
            haveGoldForce = Login.IsHaveForcePass,
            achievementId = Login.AchievementID,
            achievementLevel = (game.AchievementLevel)(int)Login.achievementLevel,
            trap = BettleField.GetIntValue((int)StatField.DundeonPropUserCounts),
        };
        if (root.mainPlayer.Alive()?.Object is { } stats)
            AddStats(member, stats);
        if (DataManager.GameData.GetHeroByHeroId(Login.curHeroId) is { } hero)
        {
            member.heroSkinId = hero.DefSkinId;
            member.heroWeaponId = hero.DefWeaponId;
            member.heroHeadWearId = hero.DefHeadWearId;
            member.heroForceId = hero.DefForceId;
            member.heroQuality = hero.Quality;
            member.heroRank = hero.Stars;
        }
        var info = new game.GankInfo
        {
            member = member,
            rank = BettleField.GetIntValue((int)StatField.DungeonRank),
            time = BettleField.GetIntValue((int)StatField.BattleTime),
            // The room's own value seals the report: the server writes the same text and compares.
            crc = prvCrc ?? "",
        };
        byte[] digest = MD5.HashData(Encoding.UTF8.GetBytes(MessageJson.Write(info)));
        info.crc = Convert.ToHexStringLower(digest);
        gameOverReq.ginfo = info;
    }

    private static void AddStats(game.BattleMember member, SceneObject stats)
    {
        member.kill = BettleField.GetIntValue(stats, (int)StatField.KillCount);
        member.death = BettleField.GetIntValue(stats, (int)StatField.DeadCount);
        member.tdamage = BettleField.GetIntValue(stats, (int)StatField.AmountAttackHurt);
        member.behurt = BettleField.GetIntValue(stats, (int)StatField.AmountBehitHurt);
        member.bdamage = BettleField.GetIntValue(stats, (int)StatField.AttackBuildingHurt);
        member.npc = BettleField.GetIntValue(stats, (int)StatField.NpcSummonCounts);
        member.aiDespositTime = BettleField.GetIntValue(stats, (int)StatField.AIDepositTime);
        member.killBoss = BettleField.GetIntValue(stats, (int)StatField.ADBossKill);
        member.growprop = BettleField.GetIntValue(stats, (int)StatField.GrowProps);
        foreach (var skill in DataManager.GameData.SkillInfo)
        {
            if (skill.SkillType != SkillType.BasicSkillCard)
                continue;
            int uses = BettleField.GetIntValue(stats, skill.Id);
            if (uses > 0)
                member.useritem.Add(new game.BattleMember.UseritemEntry { key = skill.Id, value = uses });
        }
    }

    private static void AddHonours(game.BattleMember member, SceneObject stats)
    {
        foreach (var (flag, honour) in honours)
        {
            if (BettleField.GetBoolValue(stats, (int)flag) && DataManager.GameData.GetSingleHonorConfigBySingleHonor(honour) is { } config)
                member.honors.Add(config.HonorIconId);
        }
    }
}
