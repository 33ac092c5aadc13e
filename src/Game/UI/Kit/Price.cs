using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>What something costs, on the button that buys it; red while the player has too little. Named after a column, it shows the price there.</summary>
public class Price : Component, IShowsColumn
{
    private static readonly Color TooHigh = new(0.85f, 0.14f, 0.2f);

    [Authored] public ItemType money = ItemType.Gold;
    [Authored] public int amount;
    [Authored] public Image sign;
    [Authored] public Text label;

    /// <summary>What the button does, above the price; without one it has the button for itself.</summary>
    [Authored] public Text caption;

    /// <summary>The player gets it: nobody needs to have it before.</summary>
    [Authored] public bool isGain;

    private const float Gap = 6;
    private const float AloneHeight = 4;

    private Color usual;
    private Vec2 above;
    private int seen = -1;

    public bool CanPay => Purse.Of(money) >= amount;

    public void Show(ItemType kind, int price)
    {
        money = kind;
        amount = price;
        seen = -1;
        GameArt.Show(sign, GameArt.Named(Purse.Sign(kind)));
        label.Value = price.ToString("#,0", CultureInfo.InvariantCulture);
        Centre();
    }

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int price = column.GetInt(record);
        SetActive(price > 0);
        Show(money, price);
    }

    protected override void OnCreated()
    {
        usual = label.Color;
        above = caption.Alive()?.Rect.Anchored ?? default;
    }

    protected override void OnActivated()
    {
        Show(money, amount);
        caption.Alive()?.Rect.Anchored = above;
    }

    protected override void OnDeactivated() => caption.Alive()?.Rect.Anchored = new Vec2(0, AloneHeight);

    protected override void OnUpdate()
    {
        int owned = Purse.Of(money);
        if (owned == seen)
            return;
        seen = owned;
        label.Color = isGain || owned >= amount ? usual : TooHigh;
    }

    /// <summary>The sign and the number stand in the middle together.</summary>
    private void Centre()
    {
        float signWidth = sign.Rect.Rect.Width;
        float start = (Object.Rect.Rect.Width - signWidth - Gap - label.PreferredWidth) / 2;
        sign.Rect.Anchored = new Vec2(start + signWidth / 2, sign.Rect.Anchored.Y);
        // The number's room reaches from there to the right edge.
        float left = start + signWidth + Gap;
        label.Rect.SizeDelta = new Vec2(-left, label.Rect.SizeDelta.Y);
        label.Rect.Anchored = new Vec2(left / 2, label.Rect.Anchored.Y);
    }
}

/// <summary>How much the player has of a kind of money. It runs up and down to a new amount.</summary>
public class MoneyCounter : Component
{
    private const float RunSeconds = 0.5f;

    [Authored] public ItemType money = ItemType.Gold;
    [Authored] public Image sign;
    [Authored] public Text label;

    /// <summary>Heard when there is more.</summary>
    [Authored] public AudioClip clip;

    private float shown = -1;
    private int written = -1;

    protected override void OnActivated()
    {
        GameArt.Show(sign, GameArt.Named(Purse.Sign(money)));
        shown = Purse.Of(money);
        Write();
    }

    protected override void OnUpdate()
    {
        // It would give away what the light still runs towards.
        if (DrawLight.IsRunning)
            return;
        int owned = Purse.Of(money);
        if (owned == written)
        {
            shown = owned;
            return;
        }
        if (owned > written && shown == written)
            UIManager.Ins.Alive()?.UIEventAudioSource.Alive()?.PlayOnce(clip);
        shown = Scalar.Lerp(shown, owned, Scalar.Clamp01(Clock.FrameTime * 6 / RunSeconds));
        if (MathF.Abs(shown - owned) < 1)
            shown = owned;
        Write();
    }

    private void Write()
    {
        int now = (int)shown;
        if (now == written)
            return;
        written = now;
        label.Value = now.ToString("#,0", CultureInfo.InvariantCulture);
    }
}
