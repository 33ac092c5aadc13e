using ZyQ;

namespace Game.Tests.Account;

/// <summary>A player who does no more than read what stands before him and press the one button that leads on.</summary>
internal static class WayOn
{
    public static string State => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState;

    /// <summary>False while a box stands in his way. What it says is added to what he was told.</summary>
    public static bool Take(HashSet<string> told)
    {
        if (Common_Tips.Tips.Alive() is { } box)
        {
            told.Add(box.ContentText.Value);
            box.ButtonOK.Clicked.Send();
            return false;
        }
        if (State == "Login" && Shown<LoginScreen>() is { choice.SelfActive: true } login)
            login.connect.Clicked.Send();
        else if (State == "CreateRole" && Shown<CreateRoleScreen>() is { go.Interactable: true } create)
            create.go.Clicked.Send();
        else if (State == "Settlement")
            UIManager.Ins.SendEvent("ToMenuEvent");
        return true;
    }

    public static T Shown<T>() where T : Component
    {
        var found = new List<T>();
        UIManager.Ins.Object.GetAllInChildren(found);
        return found.Find(static screen => screen.Object.Active);
    }
}
