namespace ZyQ;

/// <summary>The mailbox: what arrives, and what the player does with it.</summary>
public static partial class Login
{
    /// <summary>The next mail's number on this client; never used twice.</summary>
    [Lasts(Until.Exit)] public static int curClientMailID;

    /// <summary>Mails as they came, by their numbers here: the player may change his language.</summary>
    private static Dictionary<int, game.MailInfo> letters = new();

    [ScreenEvent(ZyQUIEvent.OpenMail)]
    public static void OnOpenMailReq(int clientId, int wait = 10)
    {
        if (Known(clientId, "打开邮件报空客户端邮件Id为") is not { } mail)
            return;
        var request = new game.OpenMailReq { id = mail.ServerID, t = (game.MailType)mail.MailType };
        Ask<game.OpenMailAck>(request, wait, _ =>
        {
            mail.Opened = true;
            SortMail();
            UIEventSystem.DispachEvent(ZyQUIEvent.OpenMailSuccess);
        });
    }

    /// <summary>What was attached comes as gains of its own, and the mail has done its work.</summary>
    [ScreenEvent(ZyQUIEvent.AtchMail)]
    public static void OnAtchMailReq(int clientId, int wait = 10)
    {
        if (Known(clientId, "收取邮件报空客户端邮件Id为") is not { } mail)
            return;
        var request = new game.AtchMailReq { id = mail.ServerID, t = (game.MailType)mail.MailType };
        Ask<game.AtchMailAck>(request, wait, _ =>
        {
            mail.Recieved = true;
            Drop(mail);
            UIEventSystem.DispachEvent(ZyQUIEvent.AtchMailSuccess);
        });
    }

    /// <summary>A mail that nobody has read stays, though the screen hears the same.</summary>
    [ScreenEvent(ZyQUIEvent.DelMail)]
    public static void OnDelMailReq(int clientId, int wait = 10)
    {
        if (Known(clientId, "删除邮件报空客户端邮件Id为") is not { } mail)
            return;
        if (!mail.Opened)
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.DelMailSuccess);
            return;
        }
        var request = new game.DelMailReq { id = mail.ServerID, t = (game.MailType)mail.MailType };
        Ask<game.DelMailAck>(request, wait, _ =>
        {
            Drop(mail);
            UIEventSystem.DispachEvent(ZyQUIEvent.DelMailSuccess);
        });
    }

    [ServerNotice]
    public static void OnMailInfoNtf(game.MailInfoNtf ntf)
    {
        foreach (var mail in ntf.mails)
            AddMail(mail);
        SortMail();
        UIManager.Ins.Alive()?.BroadcastEvent("RefreshMailEvent");
    }

    public static void AddMail(game.MailInfo info)
    {
        var (title, text) = MailTexts.Read(info);
        var mail = new Mail
        {
            ClientID = curClientMailID++,
            ServerID = info.id,
            MailType = (MailType)info.mailType,
            Title = title,
            Content = text,
            DateTime = (int)info.dateTime,
            Opened = info.opened,
            Recieved = info.atchs.Count == 0 || info.atched,
        };
        letters[mail.ClientID] = info;
        foreach (var attached in info.atchs)
            mail.Atchs.Add(new OutcomeItem { ID = attached.ID, Count = attached.Num });
        DataManager.GameData.Add(mail);
    }

    public static partial void TranslateMail()
    {
        foreach (var mail in DataManager.GameData?.Mail ?? [])
        {
            if (letters.TryGetValue(mail.ClientID, out var letter))
                (mail.Title, mail.Content) = MailTexts.Read(letter);
        }
    }

    /// <summary>Unread ones first, and each kind from the newest on.</summary>
    public static void SortMail() => StableSort.Sort(DataManager.GameData.Mail, static (a, b) =>
        a.Opened != b.Opened ? a.Opened.CompareTo(b.Opened) : b.DateTime.CompareTo(a.DateTime));

    public static Mail MailItem(int clientId) => DataManager.GameData.GetMailByClientID(clientId);

    public static bool HasNewMail() => DataManager.GameData.Mail.Exists(static mail => !mail.Opened);

    public static void OpenMailSetDateTimeStr()
    {
        foreach (var mail in DataManager.GameData.Mail)
            mail.DateTimeStr = Common.TimerTimeCycle(mail.DateTime);
    }

    private static void Drop(Mail mail)
    {
        letters.Remove(mail.ClientID);
        DataManager.GameData.Remove(mail);
    }

    private static Mail Known(int clientId, string complaint)
    {
        var mail = MailItem(clientId);
        if (mail is null)
            Log.Warn(complaint + clientId);
        return mail;
    }
}
