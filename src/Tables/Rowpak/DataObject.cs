namespace rowpak;

/// <summary>Base of every table root and every row. A root answers for its tables, a row for its columns.</summary>
public class DataObject
{
    public virtual void Deserialize(DataReader reader)
    {
    }

    public virtual void IterateData(string? dataName, Action<DataObject, int> iterator)
    {
    }

    public virtual int GetDataCount(string? dataName) => 0;

    public virtual DataObject? GetDataByIndex(string? dataName, int index) => null;

    public virtual DataObject? GetDataById(string? dataName, int id, string? idFieldName) => null;

    public virtual DataObject? GetDataById(string? dataName, long id, string? idFieldName) => null;

    public virtual DataObject? GetDataById(string? dataName, string? id, string? idFieldName) => null;

    /// <summary>Whether the column holds the id of a text of the language tables.</summary>
    public virtual bool IsFieldLangText(string? fieldName) => false;

    /// <summary>Whether the column holds the id of a country.</summary>
    public virtual bool IsFieldCountryIcon(string? fieldName) => false;

    /// <summary>Whether the column holds the id of a player's image.</summary>
    public virtual bool IsFieldUserIcon(string? fieldName) => false;
}

/// <summary>Fills a new row from the reader.</summary>
public delegate void DeserializeHandler<in T>(T ins, DataReader reader) where T : DataObject;
