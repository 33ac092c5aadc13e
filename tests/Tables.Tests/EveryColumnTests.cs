using System.Collections;
using rowpak;
using ZyQ;

namespace Tables.Tests;

public class EveryColumnTests
{
    /// <summary>Two full rows for every table, written and read back, found by key, by name and by column.</summary>
    [Fact]
    public void Every_table_reads_back_and_is_found_by_its_keys()
    {
        var source = new GameData();
        foreach (string table in source.TableNames)
        {
            var rows = (IList)typeof(GameData).GetField(table)!.GetValue(source)!;
            rows.Add(Fill(source.RowTypeOf(table)!, 100));
            rows.Add(Fill(source.RowTypeOf(table)!, 200));
        }
        byte[] file = RowBytes.File(source);
        var data = new GameData();
        Assert.True(TableFile.TryRead(file, data));
        Assert.Equal(file, RowBytes.File(data));

        int indexes = 0;
        foreach (string table in data.TableNames)
        {
            Assert.Equal(2, data.GetDataCount(table));
            foreach (var index in typeof(GameData).GetFields().Where(field => field.Name.StartsWith($"_{table}By", StringComparison.Ordinal)))
            {
                string key = index.Name[(table.Length + 3)..];
                indexes++;
                for (int i = 0; i < 2; i++)
                {
                    DataObject row = data.GetDataByIndex(table, i)!;
                    object value = RowTypes.FieldsOf(row.GetType())!.Find(key)!.GetValue(row)!;
                    Assert.Same(row, ((IDictionary)index.GetValue(data)!)[value]);
                    object? lookedUp = typeof(GameData).GetMethod($"Get{table}By{key}")!.Invoke(data, [value, null]);
                    Assert.Same(row, lookedUp);
                    if (value is int number)
                        Assert.Same(row, data.GetDataById(table, number, key));
                    if (value is string text)
                        Assert.Same(row, data.GetDataById(table, text, key));
                }
            }
        }
        Assert.Equal(94, indexes);
    }

    /// <summary>Every column gets a value of its own that differs from the default.</summary>
    private static DataObject Fill(Type type, int seed)
    {
        var row = (DataObject)Activator.CreateInstance(type)!;
        foreach (DataField field in RowTypes.FieldsOf(type)!.All)
        {
            seed++;
            if (!field.IsList)
            {
                field.SetValue(row, Value(field, seed));
                continue;
            }
            var list = (IList)field.GetValue(row)!;
            list.Add(Value(field, seed));
            list.Add(Value(field, 0));
        }
        return row;
    }

    private static object Value(DataField field, int seed) => field.Type switch
    {
        FieldType.Int32 => seed,
        FieldType.Int64 => seed + (1L << 40),
        FieldType.Float => seed + 0.25f,
        FieldType.String => "ß" + seed,
        FieldType.Bool => seed != 0,
        FieldType.Enum => Enum.ToObject(field.ElementType, seed),
        _ => Fill(field.ElementType, seed),
    };
}
