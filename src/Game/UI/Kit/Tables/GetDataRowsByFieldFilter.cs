namespace ZyQ;

/// <summary>Finds the first row that passes and keeps it in an object variable.</summary>
public class GetDataRowByFieldFilter : FilterQuery
{
    [Authored, Kinds(VariableKind.Object)] public Variable storeValue;

    public override string ErrorCheck() => CheckFilters();

    protected override void Do()
    {
        GetDataValue.ResetVar(storeValue);
        if (Root is not null && FindRows(onlyFirst: true) && found.Count > 0)
            storeValue?.TrySetRaw(GetDataRow.Hold(found[0]));
    }
}

/// <summary>Finds all rows that pass and keeps them in an array of objects.</summary>
public class GetDataRowsByFieldFilter : FilterQuery
{
    [Authored, ListOf(VariableKind.Object)] public Variable storeValue;

    public override string ErrorCheck() => CheckFilters();

    protected override void Do()
    {
        GetDataValue.ResetVar(storeValue);
        if (Root is not null && FindRows(onlyFirst: false))
            storeValue?.TrySetRaw(found.ConvertAll(GetDataRow.Hold));
    }
}
