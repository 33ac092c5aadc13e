using rowpak;

namespace ZyQ;

/// <summary>Carries one table row in a screen's object variable, which takes engine objects only.</summary>
public class RowData : EngineObject
{
    public DataObject _data;

    /// <summary>The row's class, by which screens find its columns.</summary>
    public Type _type;
}
