/*
 * Fills a tree of objects from one record by matching object names with column names. Show walks
 * the tree when the record's class differs from the last one, keeps the matches in places, and
 * then writes the record into them. A further record of the same class skips the walk, which is
 * what makes reusing a view for row after row cheap.
 */
using System.Collections;
using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>
/// Shows a record of the tables: each object below that bears the name of a column shows that column. Texts write it, pictures
/// are found by it, anything else is there or not. Ids of texts, countries and players' pictures become what they stand for.
/// </summary>
public class RecordView : Component
{
    private readonly List<(SceneObject Place, DataField Column, IShowsColumn Own)> places = new();
    private Type shownClass;

    /// <summary>None before the first.</summary>
    public DataObject Record { get; private set; }

    public void Show(DataObject record)
    {
        Record = record;
        // Objects added or renamed below after this search stay unnoticed until a record of
        // another class is shown.
        if (shownClass != record.GetType())
        {
            shownClass = record.GetType();
            // Cleared before the columns are known, so a class without columns leaves no places of
            // the class before.
            places.Clear();
            if (RowTypes.FieldsOf(shownClass) is { } columns)
                FindPlaces(Object, columns);
        }
        foreach (var (place, column, own) in places)
        {
            if (own is not null)
                own.Show(record, column);
            else
                Show(record, place, column);
        }
    }

    private void FindPlaces(SceneObject at, DataFields columns)
    {
        foreach (var child in at.Children)
        {
            var own = OwnWay(child);
            if (columns.Find(child.Name) is { } column)
                places.Add((child, column, own));
            // A component with its own way answers for all below it, so the search stops there
            // even when its object matches no column. Otherwise it goes on below a match too.
            if (own is null)
                FindPlaces(child, columns);
        }
    }

    private static IShowsColumn OwnWay(SceneObject place)
    {
        foreach (var component in place.Components)
        {
            if (component is IShowsColumn own)
                return own;
        }
        return null;
    }

    private static void Show(DataObject record, SceneObject place, DataField column)
    {
        // Text goes before picture. A yes/no column has no picture to name, so it falls through
        // and switches the image's object on or off.
        if (place.Get<Text>() is { } text && text.Alive() is not null)
            Write(text, record, column);
        else if (place.Get<Image>() is { } image && image.Alive() is not null && column.ValueType != typeof(bool))
            GameArt.Show(image, GameArt.Named(PictureOf(record, column)));
        else
            place.SetActive(IsThere(record, column));
    }

    private static void Write(Text text, DataObject record, DataField column)
    {
        if (record.IsFieldLangText(column.Name))
            Languages.Follow(text, column.GetInt(record));
        else
            text.Value = TextOf(record, column);
    }

    /// <summary>Any column as people read it.</summary>
    public static string TextOf(DataObject record, DataField column) => column.GetValue(record) switch
    {
        string text => text,
        int id when record.IsFieldLangText(column.Name) => Lang.Text(id),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        var other => other?.ToString() ?? "",
    };

    /// <summary>A column of whole numbers by its name.</summary>
    public static int NumberOf(DataObject record, string column, int otherwise = 0) =>
        GetDataValue.GetFieldInfo(column, record)?.GetValue(record) is int number ? number : otherwise;

    private static string PictureOf(DataObject record, DataField column)
    {
        // A text column names its picture itself; a number needs a mark as country or user icon,
        // else there is none.
        if (column.ValueType == typeof(string))
            return column.GetText(record);
        if (record.IsFieldCountryIcon(column.Name))
            return DataManager.GetCountryIconRes(column.GetInt(record));
        return record.IsFieldUserIcon(column.Name) ? DataManager.GetUserIconRes(column.GetInt(record)) : null;
    }

    private static bool IsThere(DataObject record, DataField column) => column.GetValue(record) switch
    {
        bool yes => yes,
        string text => text.Length > 0,
        IList list => list.Count > 0,
        Enum value => Convert.ToInt32(value, CultureInfo.InvariantCulture) != 0,
        IConvertible number => number.ToDouble(CultureInfo.InvariantCulture) != 0,
        var other => other is not null,
    };
}
