using ZyQBase;

namespace ZyQ;

/// <summary>A text that shows a value.</summary>
public class TextDataBind : DataBindBase
{
    /// <summary>Whole numbers restart the animations on this object when they change.</summary>
    [Authored] public bool isPlayingAnimation;

    protected Text text;

    protected override void InitImpl() { /*shape*/ }

    protected override void UnitImpl() { /*shape*/ }

    public void IntDataChanged(int value) { /*shape*/ }

    public void FloatDataChanged(float value) { /*shape*/ }

    public void StrDataChanged(string value) { /*shape*/ }
}
