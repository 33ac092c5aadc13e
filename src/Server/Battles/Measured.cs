using System.Globalization;

namespace Server;

/// <summary>
/// What a player says of a battle's end, as far as it can be true. The room knows who fought, and as whom; everything else is measured by
/// how long the battle was. Others see it, and it is kept: nothing else of what he sent stays.
/// </summary>
internal sealed class Measured(game.StartRoomNtf room, int seconds)
{
    private const int MostDamage = 100_000_000;
    private const int MostHonours = 9;
    private const int MostKindsOfCard = 64;
    private const float HighestScore = 99.9f;

    /// <summary>Nobody does anything of the kind more than once a second.</summary>
    private readonly int most = 1 + seconds;

    private readonly game.UserGameInfo[] everybody = [.. room.rcRed, .. room.rcBlue, .. room.rcPink, .. room.rcGreen];

    public game.BattleInfo Of(game.BattleInfo told)
    {
        var info = new game.BattleInfo
        {
            time = Count(told.time),
            winId = Math.Clamp(told.winId, 0, 2),
            team1Diamonds = Points(told.team1Diamonds),
            team2Diamonds = Points(told.team2Diamonds),
            team3Diamonds = Points(told.team3Diamonds),
            team4Diamonds = Points(told.team4Diamonds),
        };
        var seen = new HashSet<int>();
        Fill(info.team1, told.team1, seen);
        Fill(info.team2, told.team2, seen);
        Fill(info.team3, told.team3, seen);
        Fill(info.team4, told.team4, seen);
        return info;
    }

    /// <summary>For somebody of this room.</summary>
    public game.GankInfo Of(game.GankInfo told) => new()
    {
        member = Of(told.member!, Find(told.member!.userId)!),
        time = Count(told.time),
        rank = Math.Clamp(told.rank, 0, everybody.Length),
    };

    private void Fill(List<game.BattleMember> team, List<game.BattleMember> told, HashSet<int> seen)
    {
        foreach (var each in told)
        {
            if (Find(each.userId) is not { } user || !seen.Add(each.userId))
                continue;
            var member = Of(each, user);
            // One of a team is its best.
            member.mvp &= !team.Exists(static mate => mate.mvp);
            team.Add(member);
        }
    }

    private game.BattleMember Of(game.BattleMember told, game.UserGameInfo user)
    {
        var member = new game.BattleMember
        {
            userId = user.userId, roleName = user.roleName, roleIcon = user.roleIcon, userCountry = user.country, haveGoldForce = user.haveGoldForce,
            heroId = user.heroId, heroSkinId = user.skinId, heroWeaponId = user.weaponId, heroHeadWearId = user.headWearId, heroForceId = user.forceId,
            heroQuality = user.heroQuality, heroRank = user.score, achievementId = user.achievementId, achievementLevel = user.achievementLevel,
            kill = Count(told.kill), death = Count(told.death), assist = Count(told.assist), npc = Count(told.npc), trap = Count(told.trap),
            killBoss = Count(told.killBoss), growprop = Count(told.growprop), aiDespositTime = Count(told.aiDespositTime), diamond = Points(told.diamond),
            tdamage = Math.Clamp(told.tdamage, 0, MostDamage), bdamage = Math.Clamp(told.bdamage, 0, MostDamage), behurt = Math.Clamp(told.behurt, 0, MostDamage),
            mvp = told.mvp, escape = told.escape, score = Score(told.score),
        };
        member.honors.AddRange(told.honors.Distinct().Take(MostHonours));
        member.useritem.AddRange(told.useritem.DistinctBy(static card => card.key).Take(MostKindsOfCard)
            .Select(card => new game.BattleMember.UseritemEntry { key = card.key, value = Count(card.value) }));
        return member;
    }

    private static string Score(string told) =>
        float.TryParse(told, NumberStyles.Float, CultureInfo.InvariantCulture, out float score) && score is >= 0 and <= HighestScore
            ? score.ToString("F1", CultureInfo.InvariantCulture) : "";

    private int Count(int told) => Math.Clamp(told, 0, most);

    private int Points(int told) => Math.Clamp(told, 0, 100 * most);

    private game.UserGameInfo? Find(int userId) => Array.Find(everybody, user => user.userId == userId);
}
