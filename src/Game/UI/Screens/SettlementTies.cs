/*
 * Fills and wires a like button, a like counter and a friend button for one other player of a
 * battle result. Show must come first: it stores the user id that both click handlers and the
 * counter read later. A click only dispatches an event; the counter changes when one of the two
 * like events arrives, and those are listened to only while the component is active.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>Thanks another player for the battle, or asks him to be a friend. Bots are glad of thanks, too.</summary>
public class SettlementTies : Component
{
    private const int Wait = 10;
    private const float LeastShare = 0.8f;

    [Authored] public Button like;
    [Authored] public Text likes;
    [Authored] public Button befriend;

    private int user;

    /// <summary>False where there is nobody to thank.</summary>
    public bool Show(BattleResult result)
    {
        user = result.Player.matchUserInfo.userId;
        bool isSomebody = !result.IsMe && GameLogicProcess.isOnline && Login.IsConnectedGameServer() && !GameLogicProcess.IsReplaying;
        like.SetActive(isSomebody);
        // A bot keeps the like button but not this one, and somebody who is a friend already isn't
        // asked again.
        befriend.SetActive(isSomebody && Common.IsHuman(user) && !GameManager.Ins.IsFriend(user));
        return isSomebody;
    }

    /// <summary>With its row, as long as fingers still find the signs.</summary>
    public void Shrink(float share)
    {
        // A share of 0.5 counts as 0.8 here. The factor applies to the present size, so calls
        // multiply.
        like.Object.Rect.SizeDelta *= Math.Max(share, LeastShare);
        befriend.Object.Rect.SizeDelta *= Math.Max(share, LeastShare);
    }

    protected override void OnStart()
    {
        like.Clicked.Add(() =>
        {
            like.Interactable = false;
            UIEventSystem.DispachEvent(ZyQUIEvent.BattleEndAddLikeCountReq, user, Wait);
        });
        befriend.Clicked.Add(() =>
        {
            befriend.Interactable = false;
            UIEventSystem.DispachEvent(ZyQUIEvent.AddFriend, user, Wait);
        });
    }

    protected override void OnActivated()
    {
        UIEventSystem.AddEventListen(ZyQUIEvent.BattleEndAddLikeCountOtherSuccess, ShowLikes);
        UIEventSystem.AddEventListen(ZyQUIEvent.BattleEndAddLikeCountAckTargetNtf, ShowLikes);
    }

    protected override void OnDeactivated()
    {
        UIEventSystem.RemoveEventListen(ZyQUIEvent.BattleEndAddLikeCountOtherSuccess, ShowLikes);
        UIEventSystem.RemoveEventListen(ZyQUIEvent.BattleEndAddLikeCountAckTargetNtf, ShowLikes);
    }

    private void ShowLikes(object[] args)
    {
        // The event's arguments go unread: the count comes from the login table, and a user
        // without an entry gives 0, shown as empty text.
        int count = Login.userIdAndPraiseCount.GetValueOrDefault(user);
        likes.Value = count > 0 ? count.ToString(CultureInfo.InvariantCulture) : "";
    }
}
