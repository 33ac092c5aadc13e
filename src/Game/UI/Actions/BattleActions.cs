namespace ZyQ;

/// <summary>Starts the battle that the player has put together: at once against bots, or by asking the server for others.</summary>
public class StartChosenBattle : MachineAction
{
    private const int Wait = 10;
    private const int InviteText = 1151;

    [Authored] public MachineEvent failed;

    /// <summary>The server knows what he wants; what it says leads on.</summary>
    [Authored] public MachineEvent asked;

    public override void Enter()
    {
        // A battle waits for him already, and another one would cost him that.
        if (Match.IsCalled)
        {
            Send(asked);
        }
        // Whoever fights beside friends stays with them: it begins again once they are ready, too.
        else if (Login.InRoom() && Login.IsConnectedGameServer())
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomReady, true);
            Send(asked);
        }
        else if (Choices.NeedsServer)
        {
            if (Login.VisitCardOf(Choices.Hero.Id) is { } card)
                Invite(card);
            else
                Ask(Choices.ServerMode);
            Send(asked);
        }
        else if (!Choices.StartBattle())
        {
            Send(failed);
        }
        Finish();
    }

    /// <summary>The days of a visit begin when the player wants them to.</summary>
    private static void Invite(Item card)
    {
        if (DataManager.GameData.GetItemInfoById(card.itemId) is { } info)
            Claim.Confirm($"{Lang.Text(info.NameId)}: {Lang.Text(info.DescId)}\n{Lang.Text(InviteText)}", () => UIEventSystem.DispachEvent(ZyQUIEvent.UseItem, card.uuid, info.ItemType, Wait));
    }

    private static void Ask(game.GameMode mode)
    {
        if (Choices.Opponent == Opponent.Players)
            UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Choices.Hero.Id, mode, Wait);
        else
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreate, game.RoomType.rt_user, mode, Wait);
    }
}

/// <summary>Tears the battle down, wherever it is. Friends see that the player has time again.</summary>
public class LeaveBattle : MachineAction
{
    public override void Enter()
    {
        LocalBattle.Leave();
        if (Login.IsConnectedGameServer())
            UIEventSystem.DispachEvent(ZyQUIEvent.FriendStatusChangeReq, FriendStatus.online, 0);
        Finish();
    }
}

public class QuitGame : MachineAction
{
    public override void Enter()
    {
        App.Quit();
        Finish();
    }
}
