using System.Collections;
using System.IO;
using System.Text;
using rowpak;
using ZyQ;

namespace Tables.Tests;

/// <summary>Writes a root's rows from the row objects, through their columns by name.</summary>
internal static class RowBytes
{
    public static byte[] File(TableRoot root)
    {
        var rows = new MemoryStream();
        foreach ((string table, int number) in Numbers(root))
            root.IterateData(table, (row, _) => Tagged(rows, 0xA0000 + number, Body(row)));
        return TableFile.Pack(rows.ToArray());
    }

    // Table 37 doesn't exist.
    private static IEnumerable<(string, int)> Numbers(TableRoot root) =>
        root.TableNames.Select((table, position) => (table, position < 37 ? position : position + 1));

    private static byte[] Body(DataObject row)
    {
        var body = new MemoryStream();
        var fresh = (DataObject)Activator.CreateInstance(row.GetType())!;
        int number = 0;
        foreach (DataField field in RowTypes.FieldsOf(row.GetType())!.All)
        {
            // The nameless column of the tuning row stands between these two.
            if (row is Constant && field.Name == "GoldTreasureLimit")
                number++;
            int tag = ((int)field.Type << 16) | number++;
            if (field.IsList)
            {
                foreach (object element in (IList)field.GetValue(row)!)
                    Value(body, tag, element);
            }
            else if (field.GetValue(row) is DataObject nested)
            {
                if (Body(nested).Length > 0)
                    Value(body, tag, nested);
            }
            else if (!Equals(field.GetValue(row), field.GetValue(fresh)))
            {
                Value(body, tag, field.GetValue(row)!);
            }
        }
        return body.ToArray();
    }

    private static void Value(MemoryStream output, int tag, object value)
    {
        if (value is DataObject row)
        {
            Tagged(output, tag, Body(row));
            return;
        }
        if (value is string text)
        {
            Tagged(output, tag, Encoding.UTF8.GetBytes(text));
            return;
        }
        output.Write(BitConverter.GetBytes(tag));
        output.Write(value switch
        {
            long number => BitConverter.GetBytes(number),
            float number => BitConverter.GetBytes(number),
            bool flag => BitConverter.GetBytes(flag),
            _ => BitConverter.GetBytes((int)value),
        });
    }

    private static void Tagged(MemoryStream output, int tag, byte[] bytes)
    {
        output.Write(BitConverter.GetBytes(tag));
        output.Write(BitConverter.GetBytes(bytes.Length));
        output.Write(bytes);
    }
}
