using ZyQ;

namespace Game.Tests.Account;

/// <summary>Invitations and the search for opponents lie over all screens, and shall be in nobody's way.</summary>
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

    [Fact]
    public void Who_joins_a_room_looks_for_nobody_else()
    {
        var bert = own.Server.Join("Bert");
        long room = bert.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_match, gameMode = game.GameMode.MOBA }).roomId;
        own.Do(ZyQUIEvent.SingleMatch, Choices.Hero.Id, game.GameMode.MOBA, 10);
        own.Until(static () => IsShown("Matching"));
        own.Do(ZyQUIEvent.RoomJoin, room.ToString(System.Globalization.CultureInfo.InvariantCulture), 10);
        own.Host.Run(0.2);
        Assert.False(IsShown("Matching"));
        Assert.Equal(2, DataManager.GameData.MatchRoom.Count);
    }

    [Fact]
    public void Whoever_practises_while_others_are_looked_for_can_use_all_keys_of_the_battle()
    {
        // As long as somebody else could come, the server waits for him.
        own.Server.Join("Bert");
        own.Do(ZyQUIEvent.SingleMatch, Choices.Hero.Id, game.GameMode.MOBA, 10);
        own.Root.StartPractice(GameModeType.MOBA);
        own.Until(() => own.Root.Stage == BattleStage.Playing);
        own.Host.Run(0.5);
        Assert.True(IsShown("Matching"));
        foreach (var key in new[] { Key.Z, Key.X, Key.C, Key.T, Key.B, Key.J })
        {
            own.Host.Key(key);
            own.Host.Frame();
        }
        own.Settle();
        Assert.True(own.Server.World.Matches.IsWaiting(own.Id));
    }
}
