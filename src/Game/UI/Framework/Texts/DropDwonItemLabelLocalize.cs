/*
 * Compares a text with the last value seen at each late update and, when it differs, hands it to
 * the LocalisedLabel beside it as a term.
 */
namespace ZyQ;

/// <summary>Has the term that a drop-down writes into an item's label translated.</summary>
public class DropDwonItemLabelLocalize : Component
{
    protected bool bDoLocalized;
    protected Text textComp;
    protected string text;

    protected override void OnStart()
    {
        textComp = Get<Text>();
        text = textComp.Value;
    }

    protected override void OnLateUpdate()
    {
        // The flag lets the first pass through, since OnStart has already copied the same value.
        if (bDoLocalized && textComp.Value == text)
            return;
        bDoLocalized = true;
        text = textComp.Value;
        if (Get<LocalisedLabel>() is not { } label)
            return;
        label.Term = label.SecondTerm = text;
        label.Refresh();
    }
}
