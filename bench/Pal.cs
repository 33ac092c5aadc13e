/*
 * Plays a second client against a game server, driven from outside through Update, which connects
 * when needed, answers what came in and starts something of its own every four seconds or so. Meet
 * opens the line, Answer reacts to messages and Act picks a random request. A null client means
 * there is no line; a socket error while listening or sending leaves it null, and the next Update
 * connects again.
 */
using System.Globalization;
using System.Net.Sockets;

namespace Bench;

/// <summary>Another player who won't leave somebody alone: befriends him, invites him, talks to him, and is in his rooms.</summary>
internal sealed class Pal(Random random) : IDisposable
{
    private const double Pause = 4;

    /// <summary>
    /// Made once, so a new connection logs in with the same account key as the last.
    /// </summary>
    private readonly Protocol.AccountKey key = Protocol.AccountKey.Make();
    private BareClient? client;
    private int port;
    private double rested;

    public void Update(double seconds, int server, int friend)
    {
        if (server != port || client is null)
            Meet(server);
        if (client is null)
            return;
        rested += seconds;
        try
        {
            foreach (var heard in client.Listen())
                Answer(heard);
            // Without a friend the time still adds up, so the first act may follow at once when
            // one appears.
            if (rested < Pause || friend == 0)
                return;
            rested = 0;
            Act(client, friend);
        }
        catch (SocketException)
        {
            Dispose();
        }
    }

    public void Dispose()
    {
        client?.Dispose();
        client = null;
    }

    private void Meet(int server)
    {
        Dispose();
        port = server;
        if (port == 0)
            return;
        client = new BareClient(port);
        client.LogIn(key, "Pal");
    }

    private void Answer(Protocol.IMessage heard)
    {
        if (heard is game.AddFriendNtf asked)
            client!.Send(new game.AgreeFriendReq { agreeId = asked.userId, isAgree = true });
        else if (heard is game.RoomInviteNtf invited)
            client!.Send(new game.RoomJoinReq { roomId = invited.roomId });
        else if (heard is game.RoomJoinAck)
            client!.Send(new game.RoomReadyReq { ready = true });
    }

    /// <summary>
    /// Of ten numbers, four lead to talk, two to a room with an invitation, and one each to the
    /// rest. The invitations name no room or guild, so the request that creates it has to go out
    /// first.
    /// </summary>
    private void Act(BareClient client, int friend)
    {
        switch (random.Next(10))
        {
            case 0:
                client.Send(new game.AddFriendReq { targetId = friend });
                break;
            case 1 or 2:
                client.Send(new game.RoomCreateReq { rt = (game.RoomType)random.Next(1, 3), gameMode = (game.GameMode)random.Next(3) });
                client.Send(new game.RoomInviteReq { userId = friend, invitType = game.RoomInviteType.ri_friend });
                break;
            case 3:
                client.Send(new game.RoomReadyReq { ready = random.Next(4) > 0 });
                break;
            case 4:
                client.Send(new game.RoomLeaveReq());
                break;
            case 5:
                client.Send(new game.GuildCreateReq { name = "Pals" + random.Next(1000).ToString(CultureInfo.InvariantCulture), country = 1, icon = 1 });
                client.Send(new game.GuildInviteJoinReq { targetId = friend });
                break;
            default:
                client.Send(new game.GameTalkReq { channel = (game.TalkChannel)random.Next(1, 6), targetUid = friend, chatText = "Shall we? ดวงดาว 星星 <b>now</b>" });
                break;
        }
    }
}
