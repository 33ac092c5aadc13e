/*
 * Passes each change of a float stat straight into an image's fill; the base class's Init and Unit
 * lead here to add and remove the same listener on BettleField.
 */
namespace ZyQ;

/// <summary>A picture whose fill shows a value from 0 to 1.</summary>
public class ProgressDataBind : DataBindBase
{
    protected Image progress;

    protected override void InitImpl()
    {
        progress = Get<Image>();
        // Checked before listening, so a bind with another type throws and never registers its
        // handler.
        ExpectType(FloatType, "请选择浮点数据类型！");
        if (FindSource(out var source))
            BettleField.ListenFloatStatChange(source, (int)bindStatID, FloatDataChanged);
    }

    protected override void UnitImpl()
    {
        ExpectType(FloatType, "请选择浮点数据类型！");
        if (FindSource(out var source))
            BettleField.UnlistenFloatStatChange(source, (int)bindStatID, FloatDataChanged);
    }

    public void FloatDataChanged(float value) => progress.Fill = value;
}
