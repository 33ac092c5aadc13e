using ZyQ;

namespace Game.Tests.Account;

/// <summary>Invitations lie over all screens, and shall be in nobody's way.</summary>
public sealed class InvitationTests : IDisposable
{
    private readonly OwnServer own = new(hasScreens: true);

    public void Dispose() => own.Dispose();

    private static bool IsShown(string screen) => UIManager.Ins.Object.Child("Screens/" + screen).Alive() is { Active: true };

    [Theory]
    [InlineData("Invitation")]
    [InlineData("GuildInvitation")]
    public void A_battle_is_not_covered_by_an_invitation_that_comes_back_behind_it(string card)
    {
        var inviter = new game.UserBaseInfo { userId = 5, roleName = "Bert" };
        if (card == "Invitation")
            Login.OnRoomInviteNtf(new game.RoomInviteNtf { userId = 5, roleName = "Bert", roomId = 9 });
        else
            Login.OnGuildInviteNtf(new game.GuildInviteNtf { userInfo = inviter, guildInfo = new game.GuildBaseInfo { id = 9 } });
        own.Until(() => IsShown(card));
        own.Root.StartPractice(GameModeType.MOBA);
        own.Until(() => own.Root.Stage == BattleStage.Playing);
        Assert.False(IsShown(card));
        own.Host.Run(3);
        Assert.False(IsShown(card));
        own.Root.StopBattle();
        own.Until(() => IsShown(card));
    }
}
