namespace ZyQ;

/// <summary>What screens ask about mail.</summary>
public partial class GameManager
{
    [Scripted] public bool HasNewMail() => Login.HasNewMail();

    /// <summary>What comes of it is shown as a reward.</summary>
    [Scripted]
    public void TakeFromMail(int clientId)
    {
        if (Login.MailItem(clientId) is { } mail)
            Claim.Goods(ZyQUIEvent.AtchMail, ZyQUIEvent.AtchMailSuccess, mail.Atchs.ConvertAll(static good => (good.ID, good.Count)), clientId);
    }

    [Scripted] public void OpenMailSetDateTimeStr() => Login.OpenMailSetDateTimeStr();
}
