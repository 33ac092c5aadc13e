namespace Server;

/// <summary>Invitations to rooms. Refusals stay with the guest; whoever accepts joins the room.</summary>
internal sealed class InvitationsFamily(World world) : IFamily
{
    public void Register(Requests on) => on.Answer<game.RoomInviteReq>(Invite);

    private game.ErrorCode Invite(Player player, game.RoomInviteReq request)
    {
        if (world.Family<RoomFamily>().RoomOf(player.Id) is not { } room)
            return game.ErrorCode.ec_notinroom;
        if (world.Players.FindOnline(request.userId) is not { } guest)
            return game.ErrorCode.ec_notonline;
        room.Invited.Add(guest.Id);
        if (world.Family<RoomFamily>().RoomOf(guest.Id) is not { } other)
        {
            Invite(player, room, guest);
            return game.ErrorCode.ec_none;
        }
        // Nobody is called out of his room. But two who have asked each other meet in the room of the first.
        if (other == room || room.Members.Count > 1 || !other.Invited.Contains(player.Id))
            return game.ErrorCode.ec_hasroom;
        Invite(guest, other, player);
        return game.ErrorCode.ec_none;
    }

    private void Invite(Player host, Room room, Player guest)
    {
        var card = world.CardOf(host);
        guest.Send(new game.RoomInviteNtf
        {
            userId = host.Id, roleName = host.Name, level = card.Level, roleIcon = card.Icon, iconFrame = card.IconFrame, country = card.Country,
            score = card.SeasonScore, seasonScore = card.SeasonScore, haveGoldForce = card.HasGoldPass,
            achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
            roomId = room.Id, roomType = room.Type, gameMode = room.Mode,
        });
    }
}
