#nullable disable
using Engine;

namespace Game.Tests.Online;

/// <summary>Finds buttons as a player does: by what they say.</summary>
public static class Buttons
{
    public static bool Sees(string text) => Scene.TopLevel.Any(top => Find(top, text).Alive() is not null);

    /// <summary>False if the player sees none that says this, or can't use it.</summary>
    public static bool Press(string text)
    {
        foreach (var top in Scene.TopLevel)
        {
            if (Find(top, text) is not { } button)
                continue;
            button.Click();
            return true;
        }
        return false;
    }

    private static Button Find(SceneObject at, string text)
    {
        if (!at.SelfActive)
            return null;
        if (at.Get<Text>() is { } label && label.Value == text && at.GetInParents<Button>() is { } button && button.Alive() is { IsUsable: true })
            return button;
        // What lies on top comes first: a card below may say the same.
        foreach (var child in at.Children.Reverse())
        {
            if (Find(child, text) is { } found)
                return found;
        }
        return null;
    }
}
