/*
 * Asks the server for one battle and turns the answer into table rows for the details screen. The
 * mode given by the caller decides the shape: both teams with their results, only the team of the
 * viewed player, or a single row for a dungeon run. Two overloads of RowOf build the rows, one for
 * each table. The success event goes out last, when the tables are filled.
 */
namespace ZyQ;

/// <summary>Who did what in one battle of the player on screen.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.FightLogDetailsReq)]
    public static void OnFightLogDetailsReq(string battleId, int userId, game.GameMode mode, FightResult result, int wait = 10) =>
        Ask<game.FightLogDetailsAck>(new game.FightLogDetailsReq { bId = battleId, userId = userId }, wait, answer =>
        {
            var data = DataManager.GameData;
            // Both tables are emptied whatever the mode, since rows of a battle of another kind
            // would otherwise stay beside the new ones.
            data.ClearPlayerParticularFR();
            data.ClearPlayerParticulaDG();
            // The "or" belongs to the pattern, so battle data is required for both modes. A mode
            // that fits no branch, or an answer without its data, leaves the tables empty, and the
            // event below is still sent.
            if (mode is game.GameMode.FORCERITE or game.GameMode.MOBA && answer.binfo is { } battle)
                ListTeams(battle, userId, result);
            else if (mode == game.GameMode.ABYSMGANK && answer.binfo is { } abyss)
                ListOwnTeam(abyss, userId);
            else if (mode == game.GameMode.GANK && answer.ginfo is { member: not null } run)
                data.Add(RowOf(run));
            UIEventSystem.DispachEvent(ZyQUIEvent.FightLogDetailsReqSuccess);
        });

    /// <summary>Behind a draw the other side shows a victory.</summary>
    private static void ListTeams(game.BattleInfo battle, int userId, FightResult result)
    {
        // The result is that of the viewed player, so his side must be known before it can be
        // given to a team. With a victory in team1, the red rows show Win and the blue ones Lose.
        // A player who isn't found in team2 is taken to be in team1.
        bool isBlue = battle.team2.Exists(member => member.userId == userId);
        var others = result == FightResult.Win ? FightResult.Lose : FightResult.Win;
        ListTeam(battle.team2, BuildingCamp.Blue, isBlue ? result : others);
        ListTeam(battle.team1, BuildingCamp.Red, isBlue ? others : result);

        void ListTeam(List<game.BattleMember> team, BuildingCamp camp, FightResult teamResult)
        {
            foreach (var member in team)
            {
                var row = RowOf(member, battle.time);
                (row.Camp, row.FightResult) = (camp, teamResult);
                DataManager.GameData.Add(row);
            }
        }
    }

    /// <summary>
    /// Lists the first of the four teams that holds the player and stops there. If none does, no
    /// row is added.
    /// </summary>
    private static void ListOwnTeam(game.BattleInfo battle, int userId)
    {
        foreach (var team in new[] { battle.team1, battle.team2, battle.team3, battle.team4 })
        {
            if (!team.Exists(member => member.userId == userId))
                continue;
            foreach (var member in team)
            {
                var row = RowOf(member, battle.time);
                // The shared RowOf doesn't set HeroId; rows of the two-team modes go without it.
                row.HeroId = member.heroId;
                DataManager.GameData.Add(row);
            }
            return;
        }
    }

    /// <summary>
    /// The seconds are the length of the battle, so members of one battle show the same time. A
    /// hero that the tables don't know gets an empty icon name instead of failing.
    /// </summary>
    private static PlayerParticularFR RowOf(game.BattleMember member, int seconds)
    {
        var data = DataManager.GameData;
        var row = new PlayerParticularFR
        {
            userId = member.userId,
            PlayerNmae = member.roleName,
            Country = member.userCountry,
            HeroIcon = data.GetHeroInfoById(member.heroId)?.BattleIcon ?? "",
            MVP = member.mvp,
            Kill = member.kill,
            Death = member.death,
            Assist = member.assist,
            CryStalCount = member.diamond,
            Grade = member.score,
            IsHaveForcePass = member.haveGoldForce,
            IsFriend = data._FriendByUserId.ContainsKey(member.userId),
            DurationTime = Common.ClockText(seconds),
        };
        foreach (int honour in member.honors)
        {
            // Honours without a config are left out, so a row can hold fewer of them than the
            // server sent.
            if (data.GetSingleHonorConfigByHonorIconId(honour) is { } known)
                row.Honour.Add(known.HonorIcon);
        }
        return row;
    }

    /// <summary>
    /// Needs a run whose member is set, which the caller checks. Texts looked up by hero, skin or
    /// weapon become empty when the id isn't known.
    /// </summary>
    private static PlayerParticulaDG RowOf(game.GankInfo run)
    {
        var data = DataManager.GameData;
        var member = run.member;
        var hero = data.GetHeroInfoById(member.heroId);
        var row = new PlayerParticulaDG
        {
            Ranking = run.rank,
            DataTime = Common.ClockText(run.time),
            PlayerNmae = member.roleName,
            Country = member.userCountry,
            IsHaveForcePass = member.haveGoldForce,
            Kill = member.kill,
            Death = member.death,
            Assist = member.assist,
            HeroId = member.heroId,
            HeroName = member.heroId,
            HeroIcon = hero?.BattleIcon ?? "",
            ResId = hero?.ResId ?? "",
            WeaponFxMatName = hero?.WeaponMatName ?? "",
            SkinFxMatName = hero?.SkinMatName ?? "",
            Quality = member.heroQuality,
            Stars = member.heroRank,
            HeroSkinId = member.heroSkinId,
            HeroSkin = data.GetSkinInfoById(member.heroSkinId)?.ResId ?? "",
            HeroWeaponId = member.heroWeaponId,
            HeroWeapon = data.GetWeaponInfoById(member.heroWeaponId)?.ResId ?? "",
            HeroHeadWearID = member.heroHeadWearId,
            HeroForceIdD = member.heroForceId,
        };
        // Stands behind the initializer because the out arguments write straight into fields of
        // the finished row. They are derived from heroRank, the same number that Stars holds.
        GetStarsSegment(member.heroRank, out row.RankIcon, out row.RankStars, out row.RankShowStars, out row.RankDescribe);
        return row;
    }
}
