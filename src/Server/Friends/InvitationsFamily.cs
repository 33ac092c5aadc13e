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
        var card = world.CardOf(player);
        guest.Send(new game.RoomInviteNtf
        {
            userId = player.Id, roleName = player.Name, level = card.Level, roleIcon = card.Icon, iconFrame = card.IconFrame, country = card.Country,
            score = card.SeasonScore, seasonScore = card.SeasonScore, haveGoldForce = card.HasGoldPass,
            achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
            roomId = room.Id, roomType = room.Type, gameMode = room.Mode,
        });
        return game.ErrorCode.ec_none;
    }
}
