namespace ZyQ;

/// <summary>A row of pictures that runs in a circle. The one that comes to rest in the middle is chosen.</summary>
public partial class CircleSelector : Component, IPointerDown, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Where an item can come to rest.</summary>
    [Authored] public float stopMin = -150;
    [Authored] public float stopMax = 150;

    [Authored] public float moveSpeed = 500;
    [Authored] public float imgWidth = 200;
    [Authored] public float imgHeight = 300;

    /// <summary>Items beyond come in again from the other side.</summary>
    [Authored] public float showMin = -300;
    [Authored] public float showMax = 300;

    /// <summary>What it loses of its speed in a second.</summary>
    [Authored] public float speedAtten = 300;

    [Authored] public float lerpSpeed = 20;

    /// <summary>Slower than this it looks for an item to stop at.</summary>
    [Authored] public float stopSpeed = 400;

    [Authored] public float scaleMin = 1;
    [Authored] public float scaleMax = 2;
    [Authored] public float distanceFactor = 1;
    [Authored] public AudioClip audioClip;
    [Authored] public bool enableDragMove = true;
    [Authored] public List<UiRect> selectItems = new();

    protected Vec2 curDragPos;
    protected Vec2 preDragPos;
    protected readonly Signal<SceneObject> onSelect = new();
    private long dragFrame;

    /// <summary>Told with the object that came to rest in the middle.</summary>
    public Signal<SceneObject> OnSelect => onSelect;

    /// <summary>A picture for each name.</summary>
    public void GenerateItems(string path, string[] names)
    {
        for (int i = 0; i < names.Length; i++)
        {
            var item = SceneObject.NewUi(names[i], Object);
            item.Add<Image>().Sprite = ResourceMgr.Instance.GetObj<Sprite>(path + names[i], names[i], false);
            Put(item.Rect, i * imgWidth);
        }
    }

    public void AddItem(SceneObject itemObj)
    {
        if (itemObj.Alive()?.Rect is not { } rect)
            return;
        itemObj.SetParent(Object, keepWorld: false);
        Put(rect, selectItems.Count * imgWidth * distanceFactor);
    }

    public void Clear()
    {
        foreach (var item in selectItems)
            item.Alive()?.Object.DestroyNow();
        selectItems.Clear();
        curDragPos = preDragPos = Vec2.Zero;
        lerpMoveDistance = curSpeed = 0;
    }

    /// <summary>Leads the first item of that name to the middle.</summary>
    [Scripted]
    public void Select(string id)
    {
        OnUpdate();
        if (selectItems.Find(item => item.Name == id) is { } wanted)
            Approach(wanted);
        OnUpdate();
    }

    [Scripted]
    public void MoveLeft() => Push(-moveSpeed);

    [Scripted]
    public void MoveRight() => Push(moveSpeed);

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (enableDragMove)
            curDragPos = e.Position;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (enableDragMove)
            Follow(e.Position);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!enableDragMove)
            return;
        // A finger that goes up in full swing brings no movement of its own: the last one counts.
        if (Clock.FrameCount - dragFrame <= 1 && e.Position.SameBits(curDragPos))
            Move();
        else
            Follow(e.Position);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        var camera = CanvasOrder.CameraOf(Object);
        if (selectItems.FindLast(item => item.ContainsScreen(e.Position, camera)) is { } touched)
            Approach(touched);
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        UIManager.Ins.Alive()?.UIAudioSource.Alive()?.PlayOnce(audioClip);
        if (curSpeed != 0)
            curSpeed = stopSpeed;
    }

    private void Put(UiRect item, float x)
    {
        item.Anchored = new Vec2(x, 0);
        item.SizeDelta = new Vec2(imgWidth, imgHeight);
        selectItems.Add(item);
        dirty = true;
    }

    private void Push(float speed)
    {
        lerpMoveDistance = 0;
        curSpeed = speed;
    }

    private void Follow(Vec2 position)
    {
        preDragPos = curDragPos;
        curDragPos = position;
        dragFrame = Clock.FrameCount;
        Move();
    }

    private void Move()
    {
        float way = curDragPos.X - preDragPos.X;
        float speed = MathF.Min(moveSpeed * 0.5f + MathF.Abs(way) * 5, moveSpeed * 1.5f);
        Push(way < 0 ? -speed : speed);
    }
}
