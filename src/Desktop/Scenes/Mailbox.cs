/*
 * Fills the mailbox with twelve made-up letters and opens its screen. They go through
 * Login.OnMailInfoNtf as one message, and before the screen opens, so it has letters to list
 * without a server.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>The mailbox with letters of every kind.</summary>
public sealed class Mailbox : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<ShowsMailbox>();
    }
}

public sealed class ShowsMailbox : Component
{
    protected override void OnStart()
    {
        var letters = new game.MailInfoNtf();
        for (int i = 0; i < 12; i++)
        {
            // Letters 0 to 3 are unread and the other eight opened; tempId runs from 1 to 5 and
            // begins again.
            var letter = new game.MailInfo { id = i, mailType = game.MailType.MailType_Friend, tempId = 1 + i % 5, opened = i > 3, dateTime = -40_000 * i };
            letter.tempParams.Add(new game.MailParam { key = "/guild", value = "Mossbeards" });
            letter.tempParams.Add(new game.MailParam { key = "/rank", value = "Silver III" });
            // Letters 0, 5 and 10 carry attachments, so both unread and opened letters have some.
            if (i % 5 == 0)
                letter.atchs.AddRange([new game.IDNum { ID = DataManager.goldId, Num = 500 }, new game.IDNum { ID = DataManager.diamondId, Num = 30 }, new game.IDNum { ID = 11000003, Num = 1 }]);
            letters.mails.Add(letter);
        }
        Login.OnMailInfoNtf(letters);
        ScreenShelf.Of(Object).Open("Prefab/UI/Screens/Mail/Mail");
    }
}
