using ZyQBase;

namespace ZyQ;

/// <summary>A picture whose fill shows a value from 0 to 1.</summary>
public class ProgressDataBind : DataBindBase
{
    protected Image progress;

    protected override void InitImpl() { /*shape*/ }

    protected override void UnitImpl() { /*shape*/ }

    public void FloatDataChanged(float value) { /*shape*/ }
}
