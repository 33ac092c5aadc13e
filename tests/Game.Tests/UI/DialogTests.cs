/*
 * Drives the tips dialog through the real screens: questions are queued by Common_Tips.ShowTips,
 * shown when the host runs a frame, and answered by clicking buttons. The answers are collected in
 * a list by the callbacks, or read from the state of the main machine. Each test starts from a
 * fresh game with its scene and screens built, and Dispose takes the scene down again.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>The tips dialog over the real screens.</summary>
public sealed class DialogTests : IDisposable
{
    private readonly HeadlessHost host;

    public DialogTests()
    {
        host = FreshGame.Begin();
        GameScene.Build();
        GameScene.BuildScreens();
        host.Frame();
    }

    public void Dispose() => GameScene.Reset();

    [Fact]
    public void Dialogs_are_shown_one_after_the_other_and_answered_each()
    {
        var answers = new List<string>();
        Ask("first", answers);
        Ask("second", answers);
        host.Frame();
        Assert.Equal("first", Common_Tips.Tips.ContentText.Read());
        // A click answers the dialog and brings up the next question at once, without a frame
        // between. OK gives true, the background gives false.
        Common_Tips.Tips.ButtonOK.Click();
        Assert.Equal("second", Common_Tips.Tips.ContentText.Read());
        Common_Tips.Tips.ButtonBackGround.Click();
        Assert.Equal(["first True", "second False"], answers);

        // The old dialog is still there until the frame ends.
        Ask("third", answers);
        host.Frame();
        Assert.Equal("third", Common_Tips.Tips.ContentText.Read());
        Assert.True(Common_Tips.Tips.Active);
    }

    [Fact]
    public void An_answer_that_asks_on_is_followed_by_one_dialog_at_a_time()
    {
        var answers = new List<string>();
        // This answer asks two more questions while the first is still being closed; they must
        // queue up and not open two dialogs.
        Common_Tips.ShowTips(CommonTipsType.Common_OK, CommonContentType.Common_Normal, 0, "first", 0, _ =>
        {
            Ask("second", answers);
            Ask("third", answers);
        });
        host.Frame();
        UIManager.Ins.Child("Common_Tips").Get<Common_Tips>().ButtonOK.Click();
        host.Frame();
        var dialogs = new List<Common_Tips>();
        UIManager.Ins.Object.GetAllInChildren(dialogs);
        Assert.Equal("second", Assert.Single(dialogs).ContentText.Read());
        dialogs[0].ButtonOK.Click();
        // The same dialog object has moved on to "third" after the first click, so it is clicked
        // again instead of being looked up anew.
        dialogs[0].ButtonOK.Click();
        Assert.Equal(["second True", "third True"], answers);
    }

    [Fact]
    public void An_answer_that_throws_keeps_no_later_dialog_away()
    {
        var answers = new List<string>();
        // The exception must neither leave the click nor stop the queue: "second" follows at once,
        // and "third", asked after all were answered, is still shown.
        Common_Tips.ShowTips(CommonTipsType.Common_OK, CommonContentType.Common_Normal, 0, "first", 0, static _ => throw new InvalidOperationException("wrong"));
        Ask("second", answers);
        host.Frame();
        Common_Tips.Tips.ButtonOK.Click();
        Common_Tips.Tips.ButtonOK.Click();
        Ask("third", answers);
        host.Frame();
        Common_Tips.Tips.ButtonOK.Click();
        Assert.Equal(["second True", "third True"], answers);
    }

    [Fact]
    public void A_hint_in_passing_takes_no_meaning_from_a_question()
    {
        UIManager.Ins.SendEvent("ShowMainUIEvent");
        UIManager.Ins.ShowHintCommonUI(ZyQ.UI.UI_Shop);
        // The hint arrives after the question about the shop. The click must still carry out the
        // question's answer, which takes the main machine to Page.
        UIManager.Ins.ShowHintUI(HintCode.NoNet);
        host.Frame();
        Common_Tips.Tips.ButtonOK.Click();
        Assert.Equal("Page", Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState);
    }

    /// <summary>The first two tell that the line is lost, and lead out when they have been read.</summary>
    [Theory]
    [InlineData(HintCode.OffsiteLogin, true)]
    [InlineData(HintCode.NetUnstable, true)]
    [InlineData(HintCode.DataAbnormal, false)]
    public void A_lost_line_leads_to_the_login_whatever_is_hinted_meanwhile(HintCode reason, bool leads)
    {
        Login.createRoleTime = 1;
        UIManager.Ins.ShowHintBoxUI(reason);
        UIManager.Ins.ShowHintUI(HintCode.NoNet);
        host.Frame();
        Common_Tips.Tips.ButtonOK.Click();
        // The machine's state is looked at only after one more frame following the click.
        host.Frame();
        Assert.Equal(leads, Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState == "Login");
    }

    [Fact]
    public void A_text_with_more_placeholders_than_values_is_shown_as_it_is()
    {
        UIManager.Ins.Object.Add<Machine>().Def = MachineDef.Build(MachineText.Parse("""
            machine Test
              state Asking
                MessageBoxByLang ContentId=170
            """, "test"));
        host.Frame();
        Assert.Equal(Lang.Text(170), Common_Tips.Tips.ContentText.Read());
        // Makes sure that text 170 really has a placeholder; without one the comparison above
        // would prove nothing.
        Assert.Contains("{0}", Lang.Text(170));
    }

    /// <summary>
    /// Notes the question together with its answer, as in "first True", so that one list shows both
    /// the order and the button.
    /// </summary>
    private static void Ask(string text, List<string> answers) =>
        Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, CommonContentType.Common_Normal, 0, text, 0, isOk => answers.Add($"{text} {isOk}"));
}
