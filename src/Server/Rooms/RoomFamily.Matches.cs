/*
 * Takes a room from idle to matching and back. GetReady sets a member's mark and StartIfReady
 * hands the room to world.Matches once all marks are there. StopMatching calls it back when
 * somebody leaves or loses his line, and MatchingEnded resets it when the other side is done. Both
 * drop all marks, so everybody has to get ready again.
 */
namespace Server;

/// <summary>There is no request to start: once all are ready, the room looks for its battle.</summary>
internal sealed partial class RoomFamily
{
    /// <summary>The queue gave the room up, or its battle has begun.</summary>
    public void MatchingEnded(int userId)
    {
        if (RoomOf(userId) is not { } room)
            return;
        room.IsMatching = false;
        room.DropMarks();
    }

    private game.ErrorCode GetReady(Player player, game.RoomReadyReq request)
    {
        if (RoomOf(player.Id) is not { } room)
            return game.ErrorCode.ec_notinroom;
        var member = room.Find(player.Id)!;
        // Clients toggle the mark with each notice.
        if (member.IsReady == request.ready || room.IsMatching || world.Matches.CallAgain(player))
            return game.ErrorCode.ec_none;
        // Only getting ready can be refused; taking the mark back is possible with any hero.
        if (request.ready && world.Matches.RefusalOf(player, room.Mode, member.HeroId) is var refusal and not game.ErrorCode.ec_none)
            return refusal;
        world.Matches.GiveUp(player);
        member.IsReady = request.ready;
        Tell(room, new game.RoomReadyNtf { pos = member.Seat });
        StartIfReady(room);
        return game.ErrorCode.ec_none;
    }

    private void StartIfReady(Room room)
    {
        // One member who is offline holds up all. An empty list would pass, so callers have to
        // leave somebody in the room.
        if (!room.Members.TrueForAll(each => each.IsReady && world.Players.FindOnline(each.UserId) is not null))
            return;
        room.IsMatching = true;
        Tell(room, new game.RoomStatusNtf { status = game.RoomStatus.rs_matching });
        // A team waits in the queue for opponents. In other rooms the seats already say who plays
        // on which side, so the battle starts at once.
        if (room.Type == game.RoomType.rt_match)
            world.Matches.Enqueue(new Party { Mode = room.Mode, Members = [.. room.Members.Select(static member => (member.UserId, member.HeroId))] });
        else
            world.Matches.Start(room.Mode, [.. room.Members.Select(member => (Lineup.TeamOf(room.Mode, member.Seat), member.UserId, member.HeroId))]);
    }

    private void StopMatching(Room room, game.RoomStatusChangeReason reason)
    {
        // Lets callers stop a room without asking first whether it is looking for a battle.
        if (!room.IsMatching)
            return;
        // Goes through the members, so whoever is about to go has to be still among them.
        foreach (var member in room.Members)
            world.Matches.Withdraw(member.UserId);
        room.IsMatching = false;
        room.DropMarks();
        Tell(room, new game.RoomStatusNtf { status = game.RoomStatus.rs_idle, reason = reason });
    }
}
