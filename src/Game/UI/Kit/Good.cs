using System.Collections;
using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>
/// Picture, name, rank and count of anything that can be owned. Named after a column, it shows the id there, or the whole grant;
/// the count comes from the column that is named.
/// </summary>
public class Good : Component, IShowsColumn
{
    [Authored] public Image picture;

    /// <summary>Bears the colour of the rank.</summary>
    [Authored] public Graphic frame;

    [Authored] public Text goodName;
    [Authored] public Text count;
    [Authored] public string countColumn = "Count";

    public int GoodId { get; private set; }

    public void Show(int id, int amount) => Show(id, amount, amount);

    /// <summary>When chance has yet to say how many.</summary>
    public void Show(int id, int least, int most)
    {
        GoodId = id;
        var info = GoodInfo.Of(id, most);
        GameArt.Show(picture, GameArt.Named(info.Icon));
        if (frame.Alive() is not null)
            frame.Color = GoodInfo.ColorOf(info.Rank);
        if (goodName.Alive() is not null)
            Languages.Follow(goodName, info.NameId);
        if (count.Alive() is not null)
            count.Value = most <= 1 ? "" : least < most ? $"{Short(least)}–{Short(most)}" : Short(most);
    }

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var value = column.GetValue(record);
        if (value is DataObject grant)
            ShowGrant(grant);
        else if (value is int id)
            Show(id, RecordView.NumberOf(record, countColumn, 1));
    }

    /// <summary>Any row that says what and how many.</summary>
    internal void ShowGrant(DataObject grant) => Show(RecordView.NumberOf(grant, "ID"), RecordView.NumberOf(grant, "Count", 1));

    /// <summary>Numbers that have room in a corner: 950, 12K, 3M.</summary>
    internal static string Short(int amount) => amount switch
    {
        >= 10_000_000 => (amount / 1_000_000).ToString(CultureInfo.InvariantCulture) + "M",
        >= 10_000 => (amount / 1000).ToString(CultureInfo.InvariantCulture) + "K",
        _ => amount.ToString(CultureInfo.InvariantCulture),
    };
}

/// <summary>Shows a column that holds several grants: a <see cref="Good"/> for each, as far as there is room.</summary>
public class GoodList : Component, IShowsColumn
{
    /// <summary>Copied for each.</summary>
    [Authored] public Good good;

    [Authored] public int most = 5;

    private readonly List<Good> made = new();

    public void Show(IList grants)
    {
        good.SetActive(false);
        int wanted = Math.Min(grants.Count, most);
        while (made.Count < wanted)
            made.Add(Scene.Clone(good.Object, good.Object.Parent).Get<Good>());
        for (int i = 0; i < made.Count; i++)
        {
            made[i].SetActive(i < wanted);
            if (i < wanted)
                made[i].ShowGrant((DataObject)grants[i]);
        }
    }

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        if (column.GetValue(record) is IList grants)
            Show(grants);
    }
}

/// <summary>Says which one stands on a screen that no record fills.</summary>
public class ShownGood : Component
{
    [Authored] public int id;
    [Authored] public int count = 1;

    protected override void OnActivated() => Get<Good>().Show(id, count);
}
