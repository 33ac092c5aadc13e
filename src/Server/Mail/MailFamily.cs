namespace Server;

/// <summary>Mails from the host, and from other families.</summary>
internal sealed class MailFamily(World world) : IFamily, IAtCreation
{
    /// <summary>The tables can only give a mailbox more room.</summary>
    private const int LeastRoom = 100;

    public void Register(Requests on)
    {
        on.Login<game.MailInfoNtf>(static (player, notice) => notice.mails.AddRange(player.Part<Mailbox>().Mails));
        on.Answer<game.OpenMailReq>(Open);
        on.Answer<game.AtchMailReq>(TakeAttachments);
        on.Answer<game.DelMailReq>(Delete);
    }

    public void Create(Player player)
    {
        var letter = new game.MailInfo { mailType = game.MailType.MailType_Friend, tempId = (int)MailTemplate.Welcome };
        letter.atchs.Add(new game.IDNum { ID = Gains.Gold, Num = 500 });
        letter.atchs.Add(new game.IDNum { ID = Gains.Diamond, Num = 50 });
        Post(player, letter);
        if (world.Shared.Part<Circulars>().DamageNewsUntil > world.Now)
            Post(player, MailTemplate.Damaged);
    }

    /// <summary>One of the game's own mails, in the reader's language, with the words for its blanks.</summary>
    public void Post(Player player, MailTemplate template, params ReadOnlySpan<(string Blank, string Value)> words) =>
        Post(player, Write(template, words));

    /// <summary>The same mail, still to be sent: gifts can be added.</summary>
    public static game.MailInfo Write(MailTemplate template, params ReadOnlySpan<(string Blank, string Value)> words)
    {
        var mail = new game.MailInfo { mailType = game.MailType.MailType_Friend, tempId = (int)template };
        foreach (var (blank, value) in words)
            mail.tempParams.Add(new game.MailParam { key = blank, value = value });
        return mail;
    }

    /// <summary>Gives the mail its number and date, and tells the player if he is there.</summary>
    public void Post(Player player, game.MailInfo mail)
    {
        var box = player.Part<Mailbox>();
        mail.id = ++box.LastId;
        mail.dateTime = world.Now;
        if (!player.IsOnline)
            MakeRoom(player, 1);
        box.Mails.Add(mail);
        world.Gains.Tell(player, new game.GainData { dt = game.DataType.MAIL, mail = mail });
    }

    /// <summary>
    /// The oldest ones go, if possible those without gifts. Gifts are the player's all the same. While he is there his client has the
    /// letters as well, so that a full box waits for his next login.
    /// </summary>
    public void MakeRoom(Player player, int wanted = 0)
    {
        var box = player.Part<Mailbox>();
        while (box.Mails.Count + wanted > Math.Max(world.Constant.MaxMails, LeastRoom))
        {
            var oldest = box.Mails.Find(static mail => mail.atchs.Count == 0) ?? box.Mails[0];
            box.Mails.Remove(oldest);
            foreach (var gift in oldest.atchs.Where(gift => world.Gains.Knows(gift.ID)))
                world.Gains.Award(player, gift.ID, gift.Num);
        }
    }

    private static game.ErrorCode Open(Player player, game.OpenMailReq request)
    {
        if (player.Part<Mailbox>().Find(request.id) is not { } mail)
            return game.ErrorCode.ec_mail_notexist;
        mail.opened = true;
        return game.ErrorCode.ec_none;
    }

    /// <summary>The client drops a mail whose attachments it has taken.</summary>
    private game.ErrorCode TakeAttachments(Player player, game.AtchMailReq request)
    {
        var box = player.Part<Mailbox>();
        if (box.Find(request.id) is not { } mail)
            return game.ErrorCode.ec_mail_notexist;
        foreach (var gift in mail.atchs)
            world.Gains.Award(player, gift.ID, gift.Num);
        box.Mails.Remove(mail);
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode Delete(Player player, game.DelMailReq request)
    {
        var box = player.Part<Mailbox>();
        return box.Find(request.id) is { } mail && box.Mails.Remove(mail) ? game.ErrorCode.ec_none : game.ErrorCode.ec_mail_notexist;
    }
}

/// <summary>Rows of <c>Constant.MailTemplate</c>.</summary>
internal enum MailTemplate
{
    Welcome = 1,
    RankReached = 2,
    GuildJoined = 3,
    GuildRefused = 4,
    GuildLeft = 5,
    SeasonEnded = 6,
    Damaged = 7,
}
