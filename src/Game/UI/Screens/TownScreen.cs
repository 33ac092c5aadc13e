/*
 * Runs the lobby's overlay by polling once a frame. A changed talk id rebuilds the chat lines, and
 * the pointer's state is compared with that of the last frame to find presses and releases. A
 * short press on free ground is turned into a world position, and the first player found there
 * gets his page opened.
 */
using System.Text;

namespace ZyQ;

/// <summary>What lies over the town: the last words said there, and a way to say some. A tap on somebody shows who he is.</summary>
public class TownScreen : Component
{
    private const int MostLines = 4;
    private const float Reach = 34;
    private const double TapTime = 0.3;

    [Authored] public Text talk;
    [Authored] public TextField field;
    [Authored] public Button leave;

    private int seen = -1;
    private double pressed;
    private Vec2 pressedAt;
    private bool wasDown;

    protected override void OnStart()
    {
        leave.Clicked.Add(static () => UIEventSystem.DispachEvent(ZyQUIEvent.LeaveLobby, 10));
        field.Submitted.Add(Say);
    }

    /// <summary>
    /// Makes the next frame differ from the talk id, so the lines are rebuilt after each
    /// activation.
    /// </summary>
    protected override void OnActivated() => seen = -1;

    protected override void OnUpdate()
    {
        if (seen != Login.allTalkId)
            ShowTalk();
        bool isDown = Pointers.IsDown(0);
        if (isDown && !wasDown)
            (pressed, pressedAt) = (Clock.RealTime, Pointers.Position);
        else if (wasDown && !isDown && Clock.RealTime - pressed < TapTime && IsTown(pressedAt))
            Meet(pressedAt);
        wasDown = isDown;
    }

    private void Say(string text)
    {
        // A refused text stays in the field; it is emptied only after sending.
        if (text.Trim().Length == 0 || !GameManager.Ins.IsCanChat())
            return;
        UIEventSystem.DispachEvent(ZyQUIEvent.GameTalk, game.TalkChannel.tc_lobby, text.Trim());
        field.Value = "";
    }

    private void ShowTalk()
    {
        seen = Login.allTalkId;
        var lines = DataManager.GameData.AllTalk.FindAll(static line => line.TalkChannel == (int)game.TalkChannel.tc_lobby);
        var said = new StringBuilder();
        // With 10 lines it starts at 6 and shows 6 to 9; with 2 it starts at 0.
        for (int i = Math.Max(0, lines.Count - MostLines); i < lines.Count; i++)
            said.Append(lines[i].RoleName).Append(": ").Append(lines[i].Content).Append('\n');
        talk.Value = said.ToString();
    }

    /// <summary>Nothing lies there but the stick, which only wants to be dragged.</summary>
    private static bool IsTown(Vec2 position) => Pointers.HitTest(position).Alive() is not { } hit || hit.Object.GetInParents<MyJoystick>().Alive() is not null;

    private static void Meet(Vec2 position)
    {
        if (GameManager.Ins.Alive()?.mainCamera.Alive() is not { } camera)
            return;
        var place = camera.ScreenToWorld((Vec3)position).XY;
        foreach (var player in ActorManager.GetPlayers())
        {
            // The circle's middle lies 23.8 above the player's position, with a radius of 34.
            // Where circles overlap, the earlier in the list wins.
            var body = player.Transform.Position.XY + new Vec2(0, Reach * 0.7f);
            if (GameManager.Ins.IsMe(player.userID) || (body - place).Length > Reach)
                continue;
            UIManager.Ins.Alive()?.SetGlobalVariableValue("CardUserId", player.userID);
            UIManager.Ins.Alive()?.OpenPage(UI.UI_Homepage);
            return;
        }
    }
}
