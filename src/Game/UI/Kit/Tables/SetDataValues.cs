using rowpak;

namespace ZyQ;

/// <summary>Overwrites columns of the row with that id, for all who read it, until the program ends or the server sends the row anew.</summary>
public class SetDataValues : RowQuery
{
    [Authored] public Param<string>[] fieldNames = [];
    [Authored] public Variable[] setValues = [];

    public override string ErrorCheck()
    {
        if (fieldNames.Length == 0)
            return "fieldNames 长度不能为 0！";
        if (setValues.Length == 0)
            return "storeValues 长度不能为 0！";
        if (fieldNames.Length != setValues.Length)
            return "字段名列表和设置值列表数量不同！";
        return base.ErrorCheck() ?? TableCheck.Inputs(TableCheck.RowClass(dataModelName, dataTableName), fieldNames, setValues);
    }

    protected override void Empty()
    {
    }

    protected override bool Take(DataObject row)
    {
        for (int i = 0; i < fieldNames.Length; i++)
        {
            if (GetDataValue.GetFieldInfo(fieldNames[i].Value, row) is not { } column)
            {
                TellNoColumn(fieldNames[i].Value);
                return false;
            }
            // Code that reads a row relies on its lists, texts and inner rows being there.
            if (At(setValues, i)?.Raw is { } value && Values.TryConvert(value, column.ValueType, out object fitting))
                column.SetValue(row, fitting);
            else
                Tell("设置字段数据错误！", $", 表名：{Table}, 索引：{index?.Text}, 字段名: {column.Name}");
        }
        return true;
    }
}
