namespace Engine;

/// <summary>
/// Shows the chosen option and, when tapped, a list of all. The list is authored below it, inactive, and holds
/// one item with a Button or a Toggle: its first text and the picture of its child "Picture" show the option.
/// </summary>
public sealed class Dropdown : Selectable, IPointerClick
{
    private const int AboveAll = 30000;

    /// <summary>A text, a picture or both.</summary>
    public sealed record Option(string Text, Sprite? Picture = null)
    {
        private Option() : this("")
        {
        }
    }

    private readonly List<SceneObject> shown = [];
    private SceneObject? cover;
    private Vec2 listPlace;
    private int value;

    [Authored]
    public int Value
    {
        get => Options.Count == 0 ? value : Math.Clamp(value, 0, Options.Count - 1);
        set
        {
            int before = Value;
            this.value = value;
            Refresh();
            if (Value != before)
                Changed.Send(Value);
        }
    }

    [Authored]
    public Text? Caption { get; set; }

    [Authored]
    public Image? CaptionImage { get; set; }

    [Authored]
    public SceneObject? List { get; set; }

    /// <summary>What each line of the list is copied from; its parent lays them out.</summary>
    [Authored]
    public SceneObject? Item { get; set; }

    [Authored]
    public List<Option> Options { get; private set; } = [];

    public Signal<int> Changed { get; } = new();

    public bool IsOpen => cover.Alive() is not null;

    /// <summary>Writes the chosen option into the caption; needed after changes of the options.</summary>
    public void Refresh()
    {
        var option = Options.Count > 0 ? Options[Value] : null;
        if (Caption.Alive() is { } caption)
            caption.Value = option?.Text ?? "";
        if (CaptionImage.Alive() is not { } image)
            return;
        image.Sprite = option?.Picture;
        image.Enabled = option?.Picture is not null;
    }

    public void Open()
    {
        if (IsOpen || List.Alive() is not { } list || Item.Alive() is not { } item)
            return;
        MakeCover();
        item.SetActive(false);
        for (int i = 0; i < Options.Count; i++)
            shown.Add(MakeLine(item, i));
        var layout = item.Parent!.Get<ListLayout>() ?? item.Parent.Add<ListLayout>();
        layout.Fit = true;
        var canvas = list.Get<Canvas>() ?? list.Add<Canvas>();
        canvas.OverrideSorting = true;
        canvas.Order = AboveAll;
        list.SetActive(true);
        // From the lines outwards, each takes the size of what it holds.
        for (var at = item.Parent; at is not null; at = at == list ? null : at.Parent)
            at.Get<ListLayout>()?.Arrange();
        listPlace = list.Rect!.Anchored;
        KeepOnScreen(list.Rect);
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        cover!.Destroy();
        cover.SetActive(false);
        cover = null;
        if (List.Alive() is { } list)
        {
            list.SetActive(false);
            list.Rect!.Anchored = listPlace;
        }
        foreach (var line in shown)
            line.Destroy();
        shown.Clear();
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (IsUsable)
            Open();
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        List.Alive()?.SetActive(false);
        Refresh();
    }

    protected internal override void OnDeactivated()
    {
        base.OnDeactivated();
        Close();
    }

    /// <summary>A list that would run out of the screen opens upwards, at the same distance.</summary>
    private void KeepOnScreen(UiRect list)
    {
        var screen = EdgesOf(cover!.Rect!);
        var (low, high) = EdgesOf(list);
        if (low >= screen.Low)
            return;
        var own = EdgesOf((UiRect)Transform);
        float up = own.High - low + own.Low - high;
        if (high + up <= screen.High)
            list.Position += new Vec3(0, up);
    }

    private static (float Low, float High) EdgesOf(UiRect rect)
    {
        Span<Vec3> corners = stackalloc Vec3[4];
        rect.Corners(corners);
        return (corners[0].Y, corners[1].Y);
    }

    /// <summary>Catches the tap beside the list.</summary>
    private void MakeCover()
    {
        var root = Object.GetInParents<Canvas>() is { } near ? CanvasOrder.RootOf(near).Object : Object;
        cover = new SceneObject("Cover", ui: true, attach: true);
        cover.SetParent(root, keepWorld: false);
        var rect = cover.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vec2.Zero, Vec2.One, Vec2.Zero);
        cover.Add<Image>().Color = Color.Clear;
        var canvas = cover.Add<Canvas>();
        canvas.OverrideSorting = true;
        canvas.Order = AboveAll - 1;
        cover.Add<Button>().Clicked.Add(Close);
    }

    private SceneObject MakeLine(SceneObject item, int index)
    {
        var line = Scene.Clone(item, item.Parent);
        var option = Options[index];
        if (line.GetInChildren<Text>(inactive: true) is { } label)
            label.Value = option.Text;
        if (line.Child("Picture")?.Get<Image>() is { } picture)
        {
            picture.Sprite = option.Picture;
            picture.Enabled = option.Picture is not null;
        }
        if (line.GetInChildren<Toggle>(inactive: true) is { } toggle)
        {
            toggle.IsOn = index == Value;
            toggle.Changed.Add(_ => Choose(index));
        }
        else
        {
            line.GetInChildren<Button>(inactive: true)?.Clicked.Add(() => Choose(index));
        }
        line.SetActive(true);
        return line;
    }

    private void Choose(int index)
    {
        Close();
        Value = index;
    }
}
