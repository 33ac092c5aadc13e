/*
 * Writes a stat into a text, with a listener picked by dataType: whole number, float or string.
 * InitImpl registers the handler and UnitImpl removes the same one, so dataType and bindStatID
 * must not change in between.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>A text that shows a value.</summary>
public class TextDataBind : DataBindBase
{
    /// <summary>Whole numbers restart the animations on this object when they change.</summary>
    [Authored] public bool isPlayingAnimation;

    protected Text text;

    protected override void InitImpl()
    {
        text = Get<Text>();
        if (!FindSource(out var source))
            return;
        // A dataType outside these three registers nothing, and the text keeps what it had.
        switch (dataType)
        {
            case IntType:
                BettleField.ListenStatChange(source, (int)bindStatID, IntDataChanged);
                break;
            case FloatType:
                BettleField.ListenFloatStatChange(source, (int)bindStatID, FloatDataChanged);
                break;
            case TextType:
                BettleField.ListenStatChange(source, (int)bindStatID, StrDataChanged);
                break;
        }
    }

    protected override void UnitImpl()
    {
        // Unit has cleared isInited by now, so for the main player FindSource gives back the
        // object kept at Init, not whoever is the main player at this moment.
        if (!FindSource(out var source))
            return;
        switch (dataType)
        {
            case IntType:
                BettleField.UnlistenStatChange(source, (int)bindStatID, IntDataChanged);
                break;
            case FloatType:
                BettleField.UnlistenFloatStatChange(source, (int)bindStatID, FloatDataChanged);
                break;
            case TextType:
                BettleField.UnlistenStatChange(source, (int)bindStatID, StrDataChanged);
                break;
        }
    }

    public void IntDataChanged(int value)
    {
        if (isPlayingAnimation)
        {
            Object.SetActive(false);
            Object.SetActive(true);
        }
        text.Value = value.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Seven significant digits, with a point in every locale: 1234.5678 becomes 1234.568.
    /// </summary>
    public void FloatDataChanged(float value) => text.Value = value.ToString("G7", CultureInfo.InvariantCulture);

    public void StrDataChanged(string value) => text.Value = value;
}
