/*
 * Shows places 1 to 3 as a medal and any other as a number. Image and text are both set each time,
 * so nothing of an earlier record stays behind in the cell.
 */
using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>A place in a ranking: the first three get medals.</summary>
public class PlaceCell : Component, IShowsColumn
{
    private static readonly string[] medals = ["Medal_Gold", "Medal_Silver", "Medal_Bronze"];

    [Authored] public Image medal;
    [Authored] public Text number;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int place = column.GetInt(record);
        bool isBest = place >= 1 && place <= medals.Length;
        GameArt.Show(medal, isBest ? GameArt.Named(medals[place - 1]) : null);
        number.Value = isBest ? "" : place.ToString(CultureInfo.InvariantCulture);
    }
}
