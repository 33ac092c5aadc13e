namespace Server;

/// <summary>A player's mails, the newest last, as they are sent to him.</summary>
[Stored("mail")]
internal sealed class Mailbox
{
    public List<game.MailInfo> Mails { get; } = [];
    public long LastId { get; set; }

    public game.MailInfo? Find(long id) => Mails.Find(mail => mail.id == id);
}
