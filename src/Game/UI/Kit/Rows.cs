using rowpak;

namespace ZyQ;

/// <summary>
/// A list with a row for each record of a table, or for those with given keys. Only as many rows exist as fit into the window:
/// what leaves it at one end comes in again at the other. While it is seen it follows its table, whoever changes that. The arrows mark
/// a row, Enter presses it, before any gold button.
/// </summary>
[UpdateOrder(-10)]
public class Rows : Component
{
    private const string MarkName = "Mark";
    private const double Interval = 0.5;

    /// <summary>A table of the game's data.</summary>
    [Authored] public string table = "";

    /// <summary>Copied; all rows have its size. A child "Mark" shows on the row that was pressed or reached by key last.</summary>
    [Authored] public SceneObject row;

    /// <summary>Seen while there is nothing else.</summary>
    [Authored] public SceneObject empty;

    /// <summary>Seen only while there is something.</summary>
    [Authored] public SceneObject filled;

    /// <summary>A row reached by key is pressed at once, where that only shows more of it.</summary>
    [Authored] public bool opensMarked;

    [Authored] public int perLine = 1;

    /// <summary>Fewer than fill a line stand in its middle, not at its beginning.</summary>
    [Authored] public bool isCentred;

    [Authored] public Vec2 spacing = new(8, 8);

    private readonly List<DataObject> records = new();
    private readonly List<RecordView> made = new();
    private readonly List<int> shown = new();
    private UiRect content;
    private UiRect window;
    private (Vec2 Size, Vec2 Place) besideBar;
    private Vec2 size;
    private float indent;
    private float seenPlace = float.NaN;
    private bool isGiven;
    private int marked = -1;
    private double due;

    /// <summary>The list that the arrows went through last. One Enter is for its row, the next for the gold button again.</summary>
    private static Rows led;

    public IReadOnlyList<DataObject> Records => records;

    /// <summary>None while no row is.</summary>
    public DataObject Marked => marked >= 0 && marked < records.Count ? records[marked] : null;

    /// <summary>Shows the table as it is now. The place in the list is kept.</summary>
    public void Refresh()
    {
        due = Clock.RealTime + Interval;
        if (!isGiven)
            Collect(DataManager.GameData);
        Renew();
    }

    /// <summary>Shows the records with these keys, in this order. A list of records itself will do as well.</summary>
    public void Show(IEnumerable<object> keys)
    {
        isGiven = true;
        var data = DataManager.GameData;
        var kept = Marked;
        records.Clear();
        foreach (object key in keys)
        {
            var record = key switch
            {
                DataObject given => given,
                int id => data.GetDataById(table, id, null),
                string id => data.GetDataById(table, id, null),
                _ => null,
            };
            if (record is not null)
                records.Add(record);
        }
        marked = IndexOf(kept);
        Renew();
    }

    public void Mark(DataObject record)
    {
        marked = IndexOf(record);
        foreach (var view in made)
            ShowMark(view);
    }

    protected override string ErrorCheck() => table.Length > 0 ? TableCheck.Table("GameData", table) : null;

    protected override void OnActivated() => Refresh();

    protected override void OnUpdate()
    {
        if (!isGiven && table.Length > 0 && Clock.RealTime >= due)
            Refresh();
        int step = 0;
        // A single line leaves these two to another list.
        if (perLine == 1 || records.Count > perLine)
            step = (PageKeys.Take(this, Key.Down) ? perLine : 0) - (PageKeys.Take(this, Key.Up) ? perLine : 0);
        if (perLine > 1)
            step += (PageKeys.Take(this, Key.Right) ? 1 : 0) - (PageKeys.Take(this, Key.Left) ? 1 : 0);
        if (step != 0 && records.Count > 0)
        {
            int next = marked < 0 ? 0 : Math.Clamp(marked + step, 0, records.Count - 1);
            Mark(records[next]);
            Reveal(next);
            led = opensMarked ? null : this;
            if (opensMarked)
            {
                Fill(isRenewed: false);
                PressMarked();
            }
        }
        if (led != this || marked < 0 || !PageKeys.Take(this, Key.Enter))
            return;
        led = null;
        PressMarked();
    }

    private void PressMarked() => ButtonOf(made.Find(view => view.Active && view.Record == Marked)).Alive()?.Click();

    /// <summary>The first one in the row that does something with the record, else the row itself.</summary>
    private static Button ButtonOf(RecordView view)
    {
        var buttons = new List<Button>();
        view.Alive()?.Object.GetAllInChildren(buttons);
        return buttons.Find(button => button.IsUsable && button.Object != view.Object && button.Get<Face>().Alive() is null).Alive()
            ?? (buttons.Count > 0 ? buttons[0] : null);
    }

    protected override void OnLateUpdate()
    {
        if (content.Alive() is not null && content.Anchored.Y != seenPlace)
            Fill(isRenewed: false);
    }

    private void Collect(GameData data)
    {
        var kept = Marked;
        records.Clear();
        int count = data.GetDataCount(table);
        for (int i = 0; i < count; i++)
            records.Add(data.GetDataByIndex(table, i));
        marked = IndexOf(kept);
    }

    /// <summary>A list that came anew has other records for the same things. The first column says which are the same.</summary>
    private int IndexOf(DataObject record)
    {
        int same = records.IndexOf(record);
        if (same >= 0 || record is null || RowTypes.FieldsOf(record.GetType())?.All is not [var key, ..])
            return same;
        object id = key.GetValue(record);
        return records.FindIndex(other => other.GetType() == record.GetType() && Equals(key.GetValue(other), id));
    }

    private void Renew()
    {
        if (row.Alive() is null)
            return;
        if (content.Alive() is null)
        {
            content = row.Parent.Rect;
            window = content.Object.Parent.Rect;
            besideBar = (window.SizeDelta, window.Anchored);
            size = row.Rect.Rect.Size;
            row.SetActive(false);
        }
        int lines = (records.Count + perLine - 1) / perLine;
        content.SizeDelta = new Vec2(content.SizeDelta.X, Math.Max(0, lines * (size.Y + spacing.Y) - spacing.Y));
        empty.Alive()?.SetActive(records.Count == 0);
        filled.Alive()?.SetActive(records.Count > 0);
        bool hasBar = content.SizeDelta.Y > window.Rect.Height;
        Get<ScrollView>().Alive()?.Bar.Alive()?.SetActive(hasBar);
        Spread(hasBar);
        Fill(isRenewed: true);
    }

    /// <summary>Where there is nothing to scroll, the rows have the bar's place as well. Several in a line stand in the middle.</summary>
    private void Spread(bool hasBar)
    {
        var (narrow, place) = besideBar;
        float left = place.X - narrow.X / 2;
        window.SizeDelta = hasBar ? narrow : new Vec2(-2 * left, narrow.Y);
        window.Anchored = hasBar ? place : new Vec2(0, place.Y);
        float width = window.Rect.Width;
        if (row.Rect.AnchorMin.X < row.Rect.AnchorMax.X && perLine == 1)
        {
            size.X = width + row.Rect.SizeDelta.X;
            foreach (var view in made)
                view.Object.Rect.SizeDelta = size;
        }
        int columns = isCentred ? Math.Min(perLine, records.Count) : perLine;
        indent = Math.Max(0, (width - columns * (size.X + spacing.X) + spacing.X) / 2);
    }

    /// <summary>Row i stands in copy i modulo their number, so scrolling moves only those that come in anew.</summary>
    private void Fill(bool isRenewed)
    {
        seenPlace = content.Anchored.Y;
        float pitch = size.Y + spacing.Y;
        int seenLines = (int)(window.Rect.Height / pitch) + 2;
        int first = Math.Max(0, (int)(seenPlace / pitch)) * perLine;
        int end = Math.Min(records.Count, first + seenLines * perLine);
        while (made.Count < Math.Min(records.Count, seenLines * perLine))
            Make();
        if (isRenewed)
        {
            for (int i = 0; i < shown.Count; i++)
                shown[i] = -1;
        }
        for (int i = first; i < end; i++)
        {
            int place = i % made.Count;
            if (shown[place] == i)
                continue;
            shown[place] = i;
            Put(made[place], i);
        }
        for (int place = 0; place < made.Count; place++)
            made[place].SetActive(shown[place] >= first && shown[place] < end);
    }

    private void Make()
    {
        var copy = Scene.Clone(row, row.Parent);
        copy.Rect.AnchorMin = copy.Rect.AnchorMax = copy.Rect.Pivot = new Vec2(0, 1);
        copy.Rect.SizeDelta = size;
        made.Add(copy.Get<RecordView>().Alive() ?? copy.Add<RecordView>());
        shown.Add(-1);
        // With one more copy each row has another place.
        for (int i = 0; i < shown.Count; i++)
            shown[i] = -1;
    }

    private void Put(RecordView view, int index)
    {
        view.Object.Rect.Anchored = new Vec2(indent + index % perLine * (size.X + spacing.X), index / perLine * -(size.Y + spacing.Y));
        view.Show(records[index]);
        ShowMark(view);
    }

    private void ShowMark(RecordView view) => view.Object.Child(MarkName).Alive()?.SetActive(view.Record is not null && view.Record == Marked);

    /// <summary>Scrolls just as far as it takes to see a row whole.</summary>
    private void Reveal(int index)
    {
        float top = index / perLine * (size.Y + spacing.Y);
        float place = Math.Clamp(content.Anchored.Y, top + size.Y - window.Rect.Height, top);
        content.Anchored = new Vec2(content.Anchored.X, place);
    }
}
