/*
 * Keeps one actor's fill, trailing fill and number in step with the value given each frame. Init
 * comes first: it finds the parts by name and records their colours, and the trailing fill, the
 * text and both animators may be missing. SetFillAmount then refreshes the low-HP alarm and either
 * takes over a changed value or, while nothing changes, lets the trailing fill creep after the
 * main one.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>An actor's HP bar: the fill, and a second one that follows it after a while.</summary>
public class Bar
{
    protected Image bar, barAni;
    /// <summary>
    /// The delay counts how long the fill has stood still, the interval the time since the trailing
    /// fill's last step.
    /// </summary>
    protected float currentInterval, currentDelay;
    protected Text text;
    protected Animator animBarBG, animBar;
    protected Color origBarColor, origBarAniColor;
    protected int value;

    /// <summary>What the fill goes back to after an alarm; a disguise changes it.</summary>
    private Color barColor;

    /// <summary>The type names the children: itself the fill, with "_Ani" the trailing fill, with "_Text" the value.</summary>
    public void Init(Transform root, string type)
    {
        var fill = root.Child(type);
        bar = fill.Get<Image>();
        animBar = fill.Get<Animator>();
        barAni = root.Child(type + "_Ani").Alive()?.Get<Image>();
        text = root.Child(type + "_Text").Alive()?.Get<Text>();
        animBarBG = root.Get<Animator>();
        origBarColor = barColor = bar.Color;
        origBarAniColor = barAni.Alive()?.Color ?? default;
        bar.Fill = 0;
        value = 0;
    }

    /// <summary>Once for each drawn frame.</summary>
    public void SetFillAmount(float fillAmount, int curValue)
    {
        if (bar.Alive() is null)
            return;
        // This must compare before Change overwrites the fill; only a loss restarts the
        // background, a gain doesn't.
        if (fillAmount < bar.Fill)
            animBarBG.Alive()?.Restart();
        ShowAlarm(fillAmount);
        if (fillAmount == bar.Fill && curValue == value)
            Trail();
        else
            Change(fillAmount, curValue);
    }

    public void ChangeColor(Color barColor, Color barAniColor)
    {
        bar.Color = this.barColor = barColor;
        if (barAni.Alive() is { } trail)
            trail.Color = barAniColor;
    }

    public void RestoreColor() => ChangeColor(origBarColor, origBarAniColor);

    public void Visible(bool visible)
    {
        bar.Alive()?.SetActive(visible);
        barAni.Alive()?.SetActive(visible);
    }

    private void ShowAlarm(float fillAmount)
    {
        if (animBar.Alive() is not { } alarm)
            return;
        var root = GameManager.Ins;
        bool isLow = fillAmount <= root.heroHpHigh;
        // Enabled still holds the last call's state here, so the colour is put back only on the
        // way out of the low range.
        if (!isLow && alarm.Enabled)
            bar.Color = barColor;
        alarm.Enabled = isLow;
        if (isLow && !CommonHelper.IsAnimatorPlaying(alarm))
            alarm.Play(fillAmount > root.heroHpLowest ? "Ani_50HP" : "Ani_10HP", 0, 0);
    }

    private void Trail()
    {
        if (barAni.Alive() is not { } trail || trail.Fill == bar.Fill)
            return;
        var root = GameManager.Ins;
        currentDelay += Clock.FrameTime;
        if (currentDelay < root.barDelay)
            return;
        currentDelay = root.barDelay;
        currentInterval += Clock.FrameTime;
        if (currentInterval >= root.barInterval)
        {
            float gap = bar.Fill - trail.Fill;
            // The last step lands exactly on the fill, which ends the chase. With steps of 0.05, a
            // trail at 0.62 goes to 0.57 and 0.52 and then to 0.5.
            trail.Fill = MathF.Abs(gap) <= root.barAmount ? bar.Fill : trail.Fill + MathF.CopySign(root.barAmount, gap);
            currentInterval = 0;
        }
        if (trail.Fill == bar.Fill)
            currentDelay = currentInterval = 0;
    }

    private void Change(float fillAmount, int curValue)
    {
        // A change in the middle of a chase jumps the trail to the fill as it was until now and
        // starts the wait again, so it shows just the latest change.
        if (barAni.Alive() is { } trail && trail.Fill != bar.Fill)
        {
            currentDelay = currentInterval = 0;
            trail.Fill = bar.Fill;
        }
        if (text.Alive() is { } shown && curValue != value)
            shown.Value = curValue.ToString(CultureInfo.InvariantCulture);
        bar.Fill = fillAmount;
        value = curValue;
    }
}
