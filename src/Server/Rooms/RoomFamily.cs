/*
 * Keeps the rooms in a list and changes them at their members' requests. Handlers find the room by
 * RoomOf, check the request, change the room and send notices, from which the clients keep their
 * own picture of it. A player is in one room at most, since Create and Join first take him out of
 * the old one. Whoever goes passes through Remove, which also hands on the lead and deletes an
 * empty room; only Kick does without it. Enter, Leave and Pass deal with lost lines.
 */
using Protocol;
using ZyQ;

namespace Server;

/// <summary>Rooms: who sits where, who is ready, and who may say so. They live as long as the server runs.</summary>
internal sealed partial class RoomFamily(World world) : IFamily, IPresence, IEverySecond
{
    /// <summary>Seconds for which the seat of a lost line is kept.</summary>
    private const int KeptFor = 60;

    /// <summary>What members say of themselves while they look at something else. Once they are back, they say that, too.</summary>
    private const int Away = 1;

    /// <summary>
    /// A room is in here only as long as it has a member.
    /// </summary>
    private readonly List<Room> rooms = [];
    /// <summary>
    /// Counted up before use, so the first room is 1 and no number comes twice while the server
    /// runs.
    /// </summary>
    private long lastId;

    public void Register(Requests on)
    {
        on.Answer<game.RoomCreateReq, game.RoomCreateAck>(Create);
        on.Answer<game.RoomJoinReq, game.RoomJoinAck>(Join);
        on.Answer<game.RoomLeaveReq>(Leave);
        on.Answer<game.RoomPosReq>(ChangeSeat);
        on.Answer<game.RoomReadyReq>(GetReady);
        on.Answer<game.RoomKickReq>(Kick);
        on.Answer<game.RoomStatusChangeReq>(ChangeStatus);
        on.Answer<game.SelectHeroReq>(SelectHero);
        on.Login<game.LoginEndNtf>(Describe);
    }

    public Room? RoomOf(int userId) => rooms.Find(room => room.Find(userId) is not null);

    public void Enter(Player player)
    {
        // A full minute is granted anew after each return.
        if (RoomOf(player.Id)?.Find(player.Id) is { } member)
            member.Missing = 0;
    }

    /// <summary>
    /// A lost line doesn't cost him the seat yet: he stays a member, and Pass takes him out later.
    /// </summary>
    public void Leave(Player player)
    {
        if (RoomOf(player.Id) is not { } room)
            return;
        // Has to come before the look at his mark. If the room was matching, this has dropped all
        // marks, and a notice about his would toggle it on again at the clients.
        StopMatching(room, game.RoomStatusChangeReason.rscr_offline);
        // Whoever comes back finds time to say so again. Clients toggle the mark.
        if (room.Find(player.Id) is { IsReady: true } member)
        {
            member.IsReady = false;
            Tell(room, new game.RoomReadyNtf { pos = member.Seat });
        }
        Tell(room, new game.RoomStatusChangeNtf { userId = player.Id, status = Away }, except: player.Id);
    }

    public void Pass()
    {
        // Walks copies, because Remove takes members and rooms out of the lists, and a loop over a
        // changed list throws.
        foreach (var room in rooms.ToArray())
        {
            foreach (var member in room.Members.ToArray())
            {
                // The second is counted only if he is neither online nor fighting, as the
                // increment stands last. He goes when the count reaches 61.
                if (world.Players.FindOnline(member.UserId) is null && !world.Matches.IsFighting(member.UserId) && ++member.Missing > KeptFor)
                    Remove(room, member);
            }
        }
    }

    /// <summary>Takes him out of whatever room he is in.</summary>
    public void LeaveRoom(Player player)
    {
        if (RoomOf(player.Id) is { } room)
            Remove(room, room.Find(player.Id)!);
    }

    /// <summary>Tells all members.</summary>
    public void Tell(Room room, IMessage notice, int except = 0)
    {
        foreach (var member in room.Members)
        {
            if (member.UserId != except)
                world.Players.FindOnline(member.UserId)?.Send(notice);
        }
    }

    private game.ErrorCode Create(Player player, game.RoomCreateReq request, game.RoomCreateAck answer)
    {
        // Checked before he leaves his old room, so a refused request costs him nothing.
        if (!Lineup.IsPlayable(request.gameMode) || request.rt == game.RoomType.rt_NONE)
            return game.ErrorCode.ec_svrnotopen;
        LeaveRoom(player);
        world.Matches.Withdraw(player.Id);
        // A team that looks for opponents fills one side, friends among themselves fill both.
        int seats = request.rt == game.RoomType.rt_match ? Battlefields.TeamSize : Lineup.SizeOf(world, request.gameMode) * Lineup.TeamsOf(request.gameMode);
        var room = new Room(++lastId, request.rt, request.gameMode, seats);
        room.Members.Add(new RoomMember(player.Id, 0, HeroesFamily.LastHeroOf(player)) { IsMaster = true });
        rooms.Add(room);
        answer.roomId = room.Id;
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Join(Player player, game.RoomJoinReq request, game.RoomJoinAck answer)
    {
        if (rooms.Find(room => room.Id == request.roomId) is not { } room)
            return game.ErrorCode.ec_roomnotexist;
        // Whoever is in the room already just gets the list of members again.
        if (room.Find(player.Id) is null)
        {
            // Both checks are needed: a room stops matching when its battle begins, but its
            // members are still in that battle.
            if (room.IsMatching || room.Members.Exists(member => world.Matches.IsInBattle(member.UserId)))
                return game.ErrorCode.ec_roomstarted;
            // Asked before he leaves his old room, so that a full one doesn't leave him without
            // any.
            if (room.FreeSeat() < 0)
                return game.ErrorCode.ec_roomfull;
            LeaveRoom(player);
            world.Matches.Withdraw(player.Id);
            // The seat is still free, since LeaveRoom has touched another room only.
            var member = new RoomMember(player.Id, room.FreeSeat(), HeroesFamily.LastHeroOf(player));
            room.Members.Add(member);
            // He himself is left out because the answer lists everybody, him included.
            Tell(room, Describe(member), except: player.Id);
        }
        answer.members.AddRange(room.Members.Select(Describe));
        return game.ErrorCode.ec_none;
    }

    /// <summary>Clients also ask this outside of a room, behind a battle that broke.</summary>
    private game.ErrorCode Leave(Player player, game.RoomLeaveReq request)
    {
        LeaveRoom(player);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode ChangeSeat(Player player, game.RoomPosReq request)
    {
        if (RoomOf(player.Id) is not { } room)
            return game.ErrorCode.ec_notinroom;
        // His own seat counts as taken, too. While the room is matching, seats stay, as the sides
        // may have been handed over with them.
        if (!room.HasSeat(request.newPos) || room.At(request.newPos) is not null || room.IsMatching)
            return game.ErrorCode.ec_hasroommember;
        var member = room.Find(player.Id)!;
        // Sent before the change, because the notice names him by the seat he still has.
        Tell(room, new game.RoomPosNtf { pos = member.Seat, newPos = request.newPos });
        member.Seat = request.newPos;
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Kick(Player player, game.RoomKickReq request)
    {
        if (RoomOf(player.Id) is not { } room)
            return game.ErrorCode.ec_notinroom;
        if (room.Find(player.Id) is not { IsMaster: true })
            return game.ErrorCode.ec_roommaster;
        // The master can't throw himself out, so the room is never left empty or without a master
        // here.
        if (room.At(request.pos) is not { } member || member.UserId == player.Id)
            return game.ErrorCode.ec_noroommember;
        // Comes while he is still a member, so that he is withdrawn with the others. If it did
        // stop a search, the marks are gone and the room doesn't start again below.
        StopMatching(room, game.RoomStatusChangeReason.rscr_leave);
        // Sent before he is taken out, so that he hears of it as well.
        Tell(room, new game.RoomKickNtf { pos = request.pos });
        room.Members.Remove(member);
        // The others keep their marks, and he may have been the one they waited for.
        StartIfReady(room);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode ChangeStatus(Player player, game.RoomStatusChangeReq request)
    {
        if (RoomOf(player.Id) is not { } room)
            return game.ErrorCode.ec_notinroom;
        // Only passed on, not remembered: whoever joins later doesn't learn of it. The sender gets
        // it back, too.
        Tell(room, new game.RoomStatusChangeNtf { userId = player.Id, status = request.status });
        return game.ErrorCode.ec_none;
    }

    /// <summary>Also without a room: it is the hero that he will bring.</summary>
    private game.ErrorCode SelectHero(Player player, game.SelectHeroReq request)
    {
        if (!player.Part<Wardrobe>().Heroes.ContainsKey(request.heroId))
            return game.ErrorCode.ec_nohero;
        // Comes before the look for a room, so that the choice also holds for rooms he enters
        // later.
        world.Family<HeroesFamily>().Remember(player, request.heroId);
        // While the room is matching, its members were handed over with their heroes. The new
        // choice is then remembered, but the room keeps the old one.
        if (RoomOf(player.Id) is not { IsMatching: false } room)
            return game.ErrorCode.ec_none;
        var member = room.Find(player.Id)!;
        // Has to be set before Describe, which reads the hero from the member.
        member.HeroId = request.heroId;
        var look = Describe(member);
        Tell(room, new game.SelectHeroNtf
        {
            userId = player.Id, heroId = look.heroId, heroSkinId = look.heroSkinId, heroWeaponId = look.heroWeaponId,
            heroHeadWearId = look.heroHeadWearId, heroForceId = look.heroForceId, heroQuality = look.heroQuality, score = look.score,
        });
        return game.ErrorCode.ec_none;
    }

    private void Remove(Room room, RoomMember member)
    {
        // Comes first, while he is still a member, so that he is withdrawn and told like the
        // others.
        StopMatching(room, game.RoomStatusChangeReason.rscr_leave);
        room.Members.Remove(member);
        if (room.Members.Count == 0)
        {
            rooms.Remove(room);
            return;
        }
        // Unlike after a kick, the rest have to get ready again. No notice is needed for the
        // marks.
        room.DropMarks();
        // He is out of the list by now, so only those who stay are told.
        Tell(room, new game.RoomLeaveNtf { pos = member.Seat });
        if (!member.IsMaster)
            return;
        // The next one leads, and sits where a leader sits.
        var next = room.Members[0];
        // Members stand in the order in which they came, so the lead goes to the one who has been
        // there longest.
        next.IsMaster = true;
        // If the master leaves seat 0 and the next one sits on 2, he moves to 0. If somebody else
        // sits on 0, he leads from where he is.
        if (next.Seat != 0 && room.At(0) is null)
        {
            // The old seat has to be read before it changes in the line below.
            Tell(room, new game.RoomPosNtf { pos = next.Seat, newPos = 0 });
            next.Seat = 0;
        }
        // Sent after the move, as clients know the new master only by his seat: in the example it
        // names 0, not 2.
        Tell(room, new game.RoomMasterNtf { pos = next.Seat });
    }

    /// <summary>
    /// Shows the hero chosen in this room, with what the player wears now. The player has to exist,
    /// as there is no answer for a missing one.
    /// </summary>
    private game.RoomMemberNtf Describe(RoomMember member)
    {
        var player = world.Players.Find(member.UserId)!;
        var card = world.CardOf(player);
        var look = Lineup.Describe(world, player, member.HeroId);
        return new game.RoomMemberNtf
        {
            userId = player.Id, roleName = player.Name, pos = member.Seat, ready = member.IsReady, master = member.IsMaster,
            roleIcon = card.Icon, iconFrame = card.IconFrame, chatBubble = card.ChatBubble, country = card.Country,
            heroId = look.heroId, heroSkinId = look.skinId, heroWeaponId = look.weaponId, heroHeadWearId = look.headWearId,
            heroForceId = look.forceId, score = look.score, heroQuality = look.heroQuality,
            haveGoldForce = card.HasGoldPass, achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
        };
    }

    private void Describe(Player player, game.LoginEndNtf notice)
    {
        // Without a room the notice keeps its fields as they are. Otherwise a client that comes
        // back within the minute gets its room again, himself among the members.
        if (RoomOf(player.Id) is not { } room)
            return;
        notice.roomId = room.Id;
        notice.gameMode = room.Mode;
        notice.members.AddRange(room.Members.Select(Describe));
    }
}
