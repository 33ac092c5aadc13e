using System.Collections;
using System.Globalization;

namespace ZyQ;

/// <summary>
/// The red dot of a button: there while an answer of the game's root is true, above 0, or a list with something in it. Looked at twice a second.
/// </summary>
public class Dot : Component
{
    private const float Interval = 0.5f;

    /// <summary>Members of the root that answer it; one is enough. Behind a blank stand their arguments: "GetAccumulateRewardCount 1".</summary>
    [Authored] public string[] asks = [];

    /// <summary>Tables of the game's data in which a row is enough.</summary>
    [Authored] public string[] tables = [];

    [Authored] public Graphic sign;

    private double due;

    // At once, or the first picture of a screen would show all its dots.
    protected override void OnActivated() => Look();

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= due)
            Look();
    }

    private void Look()
    {
        due = Clock.RealTime + Interval;
        sign.Enabled = Array.Exists(asks, IsYes) || Array.Exists(tables, static table => DataManager.GameData.GetDataCount(table) > 0);
    }

    private static object Read(string word) => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : word;

    private static bool IsYes(string question)
    {
        if (GameManager.Ins.Alive() is not { } root)
            return false;
        string[] words = question.Split(' ');
        object answer = words.Length == 1 && Members.TryGet(root, question, out object value) && value is not null
            ? value
            : Members.Call(root, words[0], Array.ConvertAll(words[1..], Read));
        return answer switch
        {
            bool yes => yes,
            ICollection list => list.Count > 0,
            IConvertible number => number.ToDouble(CultureInfo.InvariantCulture) > 0,
            _ => false,
        };
    }
}
