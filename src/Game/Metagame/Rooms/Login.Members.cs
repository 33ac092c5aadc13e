namespace ZyQ;

/// <summary>Who sits in the room.</summary>
public static partial class Login
{
    /// <summary>Who is known already only changes his seat.</summary>
    public static void AddMatchRoomInfo(game.RoomMemberNtf member)
    {
        if (member is null)
            return;
        var data = DataManager.GameData;
        if (data.GetMatchRoomByUserId(member.userId) is { } known)
        {
            ChangeMemberPos(known, member.pos);
            return;
        }
        var row = new MatchRoom
        {
            UserId = member.userId,
            RoleName = member.roleName,
            Pos = member.pos,
            Ready = member.ready,
            Master = member.master,
            RoleIcon = member.roleIcon,
            Country = member.country,
            IsHaveForcePass = member.haveGoldForce,
        };
        Dress(row, member.heroId, member.heroSkinId, member.heroWeaponId, member.heroHeadWearId, member.heroForceId);
        TakeScore(row, member.heroQuality, member.score);
        data.Add(row);
        OnJoinTeamTalk(member);
    }

    /// <summary>Who opens a room is its master and sits first. Nothing without the hero.</summary>
    public static void AddMeMatchRoomInfo(int heroId)
    {
        var data = DataManager.GameData;
        if (data.GetHeroByHeroId(heroId) is not { } hero)
            return;
        var row = new MatchRoom
        {
            UserId = GameManager.Ins.loginServerID,
            RoleName = roleName,
            Master = true,
            RoleIcon = roleIcon,
            Country = country,
            IsHaveForcePass = IsHaveForcePass,
        };
        Dress(row, heroId, hero.DefSkinId, hero.DefWeaponId, hero.DefHeadWearId, hero.DefForceId);
        TakeScore(row, hero.Quality, hero.Stars);
        data.Add(row);
    }

    /// <summary>Without a member the whole room is cleared, its chat, too.</summary>
    public static void RemoveMatchRoomInfo(MatchRoom member)
    {
        var data = DataManager.GameData;
        if (member is not null)
        {
            data.Remove(member);
            return;
        }
        data.ClearMatchRoom();
        ClearTeamTalk();
        AwayFromRoom.Clear();
        roomId = ownRoom.Id = "0";
    }

    public static void ChangeMemberPos(MatchRoom member, int seat)
    {
        if (member.Pos == seat)
            return;
        var data = DataManager.GameData;
        data.LeaveKeys(member);
        member.Pos = seat;
        data.EnterKeys(member);
    }

    public static partial void ResetRoomAllMemberReadyState()
    {
        foreach (var member in DataManager.GameData.MatchRoom)
        {
            if (Common.IsHuman(member.UserId))
                member.Ready = false;
        }
    }

    private static void Dress(MatchRoom member, int heroId, int skinId, int weaponId, int headWearId, int forceId)
    {
        var data = DataManager.GameData;
        member.HeroId = heroId;
        member.HeroName = data.GetHeroInfoById(heroId)?.NameId ?? 0;
        member.HeroSkinId = skinId;
        member.SkinPoster = data.GetSkinInfoById(skinId)?.Poster ?? "";
        member.HeroWeaponId = weaponId;
        member.HeroHeadWearId = headWearId;
        member.HeroForceId = forceId;
    }

    private static void TakeScore(MatchRoom member, int quality, int score)
    {
        member.Quality = quality;
        member.Stars = score;
        GetStarsSegment(score, out member.RankIcon, out member.RankStars, out member.RankShowStars, out member.RankTitle);
    }

    public static partial void OnJoinTeamTalk(game.RoomMemberNtf member);

    public static partial void ClearTeamTalk();
}
