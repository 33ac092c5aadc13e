using Engine.Tests;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>Walks from home to every page and back over the real server, and looks at each as a picky player would.</summary>
public sealed class WalkTests : IDisposable
{
    /// <summary>On a page of 1334 x 750.</summary>
    private const float SmallestText = 15.9f;

    private readonly OwnServer own = new(hasScreens: true);

    public void Dispose() => own.Dispose();

    private static string State => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState;

    [Fact]
    public void Home_leads_to_every_page_and_each_leads_back()
    {
        Assert.Equal("Home", State);
        // Home has questions of its own when it comes up.
        own.Host.Run(0.1);
        own.Settle();
        var ways = new List<OpensPage>();
        Screen("Home").GetAllInChildren(ways);
        Assert.InRange(ways.Count, 12, 40);
        foreach (var way in ways)
        {
            Tap(way.Object);
            Assert.True(State == "Page", $"{way.Name} leads nowhere");
            Assert.Equal(way.page, PageWay.Of(ScreenShelf.Of(UIManager.Ins.Object)).Current.UI);
            Escape();
            Assert.True(State == "Home", $"there is no way back from {way.Name}");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_no_page_a_label_is_cut_off_or_a_button_dead(bool hasPlayedForAMonth)
    {
        if (hasPlayedForAMonth)
            PlayAMonth();
        var faults = new SortedSet<string>();
        foreach (var page in DataManager.GameData.UIConfig)
        {
            UIManager.Ins.OpenPage(page.UI);
            own.Host.Run(0.5);
            own.Settle();
            if (State != "Page")
            {
                faults.Add($"{page.UI} doesn't open");
                continue;
            }
            var shown = Top();
            var tabs = new List<Tabs>();
            shown.GetAllInChildren(tabs);
            for (int i = 0; i < (tabs.Count > 0 ? tabs[0].Count : 1); i++)
            {
                if (i > 0)
                    tabs[0].Choose(i);
                own.Host.Run(0.3);
                own.Settle();
                foreach (int language in Enumerable.Range(0, Languages.All.Length))
                {
                    Languages.Choose(language);
                    own.Host.Run(0.1);
                    Look(shown, Languages.All[language].Name, faults);
                }
                Languages.Choose(0);
                Press(shown, faults);
            }
            for (int i = 0; i < 4 && State == "Page"; i++)
                Escape();
            Assert.True(State == "Home", $"{page.UI} keeps the player");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Long lists, long names from more than one alphabet, and something to take everywhere.</summary>
    private void PlayAMonth()
    {
        Assert.Equal("done", own.Server.Server.Tell("month Anna"));
        own.Until(static () => State == "Login");
        UIManager.Ins.BroadcastEvent("CloseAllTipsEvent");
        own.LogIn();
        own.Until(static () => State == "Home");
        Assert.InRange(DataManager.GameData.Friend.Count, 20, 100);
    }

    /// <summary>Each text is whole, and lies over no other.</summary>
    private static void Look(SceneObject screen, string language, SortedSet<string> faults)
    {
        var texts = new List<Text>();
        screen.GetAllInChildren(texts);
        texts.RemoveAll(static text => !text.Enabled || text.Value.Length == 0 || text.Color.A == 0 || !IsInSight(text));
        var boxes = texts.ConvertAll(static text => OnScreen(text.Rect, text.Ink));
        for (int i = 0; i < texts.Count; i++)
        {
            var text = texts[i];
            bool fits = text.VisibleCount(text.Value) == text.Value.Length && (text.Wrap || text.BestFit || text.PreferredWidth <= text.Rect.Rect.Width + 0.5f);
            if (!fits)
                faults.Add($"{screen.Name}: '{text.Value}' is cut off in {Where(text)} ({language})");
            // What stands on a key is a sign, not a text.
            if (text.SeenSize < SmallestText && !text.Object.Parent.Name.StartsWith("Key", StringComparison.Ordinal))
                faults.Add($"{screen.Name}: '{text.Value}' in {Where(text)} is too small, {text.SeenSize:0.0} ({language})");
            if (!text.IsLegible)
                faults.Add($"{screen.Name}: '{text.Value}' in {Where(text)} has signs that no font knows ({language})");
            for (int j = 0; j < i; j++)
            {
                if (Overlap(boxes[i], boxes[j]))
                    faults.Add($"{screen.Name}: '{text.Value}' in {Where(text)} lies over '{texts[j].Value}' in {Where(texts[j])} ({language})");
            }
        }
    }

    /// <summary>Whatever can be pressed does something, and what it tells a machine is heard.</summary>
    private static void Press(SceneObject screen, SortedSet<string> faults)
    {
        var buttons = new List<Button>();
        screen.GetAllInChildren(buttons);
        foreach (var button in buttons)
        {
            if (button.IsUsable && button.Clicked.Count == 0 && !IsBehindAll(button))
                faults.Add($"{screen.Name}: the button {Where(button)} does nothing");
        }
        var senders = new List<SendsEvent>();
        screen.GetAllInChildren(senders);
        foreach (var sender in senders)
        {
            if (!Machine.Find(UIManager.Ins.Object, sender.machine).Hears(sender.eventName))
                faults.Add($"{screen.Name}: nobody hears {sender.eventName} of {Where(sender)}");
        }
        var rows = new List<RowButton>();
        screen.GetAllInChildren(rows);
        foreach (var row in rows)
        {
            if (row.eventName.Length > 0 && row.Object.GetInParents<Machine>() is { } machine && !machine.Hears(row.eventName))
                faults.Add($"{screen.Name}: nobody hears {row.eventName} of {Where(row)}");
        }
    }

    /// <summary>The shade of a box only keeps touches away.</summary>
    private static bool IsBehindAll(Component part) => part.Name == "Shade";

    private static bool IsInSight(Text text)
    {
        var own = OnScreen(text.Rect, text.Ink);
        for (var at = text.Object.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<Mask>() is null)
                continue;
            var window = OnScreen(at.Rect, at.Rect.Rect);
            if (own.XMin < window.XMin - 1 || own.XMax > window.XMax + 1 || own.YMin < window.YMin - 1 || own.YMax > window.YMax + 1)
                return false;
        }
        return true;
    }

    private static Box2 OnScreen(UiRect rect, Box2 local)
    {
        var (low, high) = (rect.ToWorld(new Vec3(local.XMin, local.YMin)), rect.ToWorld(new Vec3(local.XMax, local.YMax)));
        return new Box2(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Lines stand a little apart within their height.</summary>
    private static bool Overlap(Box2 a, Box2 b)
    {
        float wide = MathF.Min(a.XMax, b.XMax) - MathF.Max(a.XMin, b.XMin);
        float high = MathF.Min(a.YMax, b.YMax) - MathF.Max(a.YMin, b.YMin);
        return wide > 2 && high > MathF.Min(a.Height, b.Height) * 0.3f;
    }

    private static string Where(Component part) => $"{part.Object.Parent?.Parent?.Name}/{part.Object.Parent?.Name}/{part.Name}";

    private static SceneObject Screen(string path) => UIManager.Ins.Object.Child("Screens/" + path);

    private static SceneObject Top() => UIManager.Ins.Object.Child("Screens").Children.Last(static screen => screen.Active);

    private void Escape()
    {
        own.Host.Key(Key.Escape);
        own.Host.Run(0.1);
        own.Settle();
    }

    private void Tap(SceneObject button)
    {
        var middle = button.Rect.ToWorld((Vec3)button.Rect.Rect.Centre);
        // What the login is still busy with may lie over it for a moment.
        SceneObject Hit() => Pointers.HitTest(middle.XY)?.Object;
        for (int i = 0; i < 180 && Hit() != button; i++)
            own.Host.Frame();
        Assert.True(Hit() == button, $"{Hit()?.Parent?.Name}/{Hit()?.Name} lies over {button.Name}");
        own.Host.Tap(middle.X, middle.Y);
        own.Host.Run(0.1);
        own.Settle();
    }
}
