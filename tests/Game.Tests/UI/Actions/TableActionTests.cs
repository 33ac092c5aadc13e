/*
 * Checks the actions by which a screen reads tables: single cells, lists, whole rows, filtered
 * rows, and rows held in variables. Each test writes action lines as text, lets an ActionRun
 * execute them, and looks at the state reached and at the variables. Good and Bad are the states
 * behind the success and failure events, while Done is seen when neither was sent. The mistakes
 * that a screen's author can make are read from the log, which the constructor therefore keeps and
 * silences. Tables and log are static and are put back by Dispose.
 */
using Game.Tests.Data;
using ZyQ;

namespace Game.Tests.UI.Actions;

public sealed class TableActionTests : IDisposable
{
    /// <summary>
    /// The blank at the end separates the next field, and also keeps the last quote apart from the
    /// three that close the raw text.
    /// </summary>
    private const string Heroes = """dataModelName="GameData" dataTableName="HeroInfo" """;
    /// <summary>
    /// The variables start with 7, "old" or 3, so a test can tell one that was emptied from one
    /// that was not touched.
    /// </summary>
    private const string Outputs = "a : int = 7; t : text = \"old\"; o : object; n : int[] = [7]; s : text[] = [\"old\"]; e : enum ZyQ.Rank; f : float = 3";

    public TableActionTests()
    {
        TestTables.Use();
        Log.Kept = true;
        Log.Output = null;
    }

    public void Dispose()
    {
        DataManager.Reset();
        Lang.Reset();
        Log.Kept = false;
        Log.Output = Console.Error;
    }

    /// <summary>
    /// A number is looked up as an id, a text by the row's ResId, and with isIndex the number is a
    /// place counted from 0, so that 1 is Wrenna's row. A failed look-up sends Bad and empties the
    /// variable: 7 becomes 0. The column "None" ends the action without any event, but what was
    /// read before it stays, as Hero_Wrenna in $t shows. A column that is no list gives an empty
    /// list and still counts as Good.
    /// </summary>
    [Theory]
    // By id, by name, by place, and by what is none of these.
    [InlineData("GetDataValue", "index=11000002 fieldName=\"NameId\" storeValue=$t", "Good", "t", "Wrenna")]
    [InlineData("GetDataValue", "index=\"Hero_Wrenna\" fieldName=\"Id\" storeValue=$t", "Good", "t", "11000002")]
    [InlineData("GetDataValue", "index=5 fieldName=\"Attack\" storeValue=$a", "Bad", "a", "0")]
    [InlineData("GetDataValue", "index=$f fieldName=\"Attack\" storeValue=$a", "Bad", "a", "0")]
    [InlineData("GetDataValue", "index=11000002 storeValue=$a", "Good", "a", "0")]
    [InlineData("GetDataValue", "index=11000002 fieldName=\"None\" storeValue=$a", "Done", "a", "0")]
    [InlineData("GetDataValues", "index=11000002 fieldNames=[\"ResId\", \"HeroPosition\"] storeValues=[$t, $s]", "Good", "s", "Archer")]
    [InlineData("GetDataValues", "index=11000002 fieldNames=[\"ResId\", \"None\"] storeValues=[$t, $n]", "Done", "t", "Hero_Wrenna")]
    [InlineData("GetDataArrayValue", "index=1 isIndex=true fieldName=\"HeroPosition\" storeValue=$s", "Good", "s", "Archer")]
    [InlineData("GetDataArrayValue", "index=99 isIndex=true fieldName=\"HeroPosition\" storeValue=$s", "Bad", "s", "")]
    [InlineData("GetDataArrayValue", "index=1 isIndex=true fieldName=\"Attack\" storeValue=$n", "Good", "n", "")]
    [InlineData("GetDataArrayValues", "index=11000002 fieldNames=[\"None\"] storeValues=[$n]", "Done", "n", "")]
    [InlineData("GetDataStructArrayValues", "index=1 isIndex=true fieldName=\"None\" structFieldNames=[\"Count\"] storeValues=[$n]", "Done", "n", "")]
    public void A_row_is_asked(string action, string fields, string state, string variable, string value)
    {
        using var run = new ActionRun(Outputs, $"{action} {Heroes} {fields} getSuccessEvent=Good getFailedEvent=Bad");
        Assert.Equal((state, value), (run.State, run.Show(variable)));
    }

    /// <summary>
    /// isAnd=false takes a row when one condition holds: Torvin has an id below 11000002, Wrenna
    /// has "Wr" in her ResId. With isAnd=true and LessEqual 11000003, only Wrenna meets both. No
    /// row passes a filter on the column "None".
    /// </summary>
    [Theory]
    [InlineData("[\"Id\"]", "[Less]", "[11000003]", "false", "Torvin Wrenna")]
    [InlineData("[\"Id\", \"ResId\"]", "[LessEqual, Contain]", "[11000003, \"Wr\"]", "true", "Wrenna")]
    [InlineData("[\"Id\", \"ResId\"]", "[Less, Contain]", "[11000002, \"Wr\"]", "false", "Torvin Wrenna")]
    // Such a comparison says nothing about a text, and an int is never the same as a fraction.
    [InlineData("[\"Id\", \"ResId\"]", "[Less, Greater]", "[11000002, \"A\"]", "true", "Torvin")]
    [InlineData("[\"Id\"]", "[Equal]", "[$f]", "false", "")]
    [InlineData("[\"None\"]", "[Equal]", "[1]", "false", "")]
    public void Rows_are_filtered(string columns, string operations, string values, string all, string names)
    {
        using var run = new ActionRun(Outputs, $"""
            GetDataValuesByFieldName {Heroes} fieldNames=["NameId"] storeValues=[$s] filterFieldNames={columns} filterOpertions={operations} filterValues={values} isAnd={all}
            """);
        // No events are given here, so the state is Done whether or not a row was found; only the
        // names tell the difference.
        Assert.Equal(("Done", names), (run.State, run.Show("s")));
    }

    /// <summary>
    /// The four actions run one after the other in one state, and the second reads the row that the
    /// first has stored.
    /// </summary>
    [Fact]
    public void Rows_travel_in_variables()
    {
        DataManager.GameData.MatchRoom.Clear();
        // The row is asked for with index=2 and idFieldName="Pos", so it is found by its place in
        // the room and not by its user, 5.
        DataManager.GameData.Add(new MatchRoom { UserId = 5, Pos = 2 });
        using var run = new ActionRun("row : object; rows : object[]; pos : int; ids : int[]; seen : text[]; inner : object", """
            GetDataRow dataModelName="GameData" dataTableName="MatchRoom" index=2 idFieldName="Pos" storeValue=$row
                GetDataValuesByRowData rowDataVar=$row fieldNames=["UserId"] storeValues=[$pos]
                GetDataRowsByFieldFilter dataModelName="GameData" dataTableName="HeroInfo" filterFieldNames=["EnableSale"] filterOpertions=[Equal] filterValues=[true] storeValue=$rows
                GetDataValuesByKeys dataModelName="GameData" dataTableName="HeroInfo" indices=[11000003, 99, 11000001] fieldNames=["Id", "NameId"] storeValueArray=[$ids, $seen]
            """);
        // Rows come in the order of the keys, not of the table, and the unknown key 99 is passed
        // over without leaving a gap.
        Assert.Equal(("Done", 5, "11000003 11000001"), (run.State, (int)run["pos"], run.Show("ids")));
        Assert.Equal(DataManager.GameData.HeroInfo.Count(static hero => hero.EnableSale), ((object[])run["rows"]).Length);
        Assert.EndsWith("Torvin", run.Show("seen"));
    }

    [Fact]
    public void Rows_inside_of_rows_are_read_field_by_field()
    {
        // Emptied so that the last action finds the column but no entries in it. It must then send
        // Bad and clear the counts that the first action had stored.
        DataManager.Constant.Gold_Show.Clear();
        using var run = new ActionRun("counts : int[]; icons : text[]; row : object; inner : object; count : int", """
            GetDataStructArrayValues dataModelName="GameData" dataTableName="Constant" index=0 isIndex=true fieldName="Diamond_Show" structFieldNames=["Count", "Icon"] storeValues=[$counts, $icons]
                GetDataRow dataModelName="GameData" dataTableName="Constant" index=0 isIndex=true storeValue=$row
                GetDataStructArrayValuesByRowData rowDataVar=$row fieldName="Gold_Show" structFieldNames=["Count"] storeValues=[$counts] getSuccessEvent=Good getFailedEvent=Bad
            """);
        Assert.Equal(("Bad", ""), (run.State, run.Show("counts")));
        // The icons are written by the first action only, so they survive the failure of the last.
        Assert.Equal(DataManager.Constant.Diamond_Show.Select(c => c.Icon), ((object[])run["icons"]).Cast<string>());
    }

    /// <summary>An object variable stays empty; what was read into it is found again under its name.</summary>
    [Fact]
    public void A_row_inside_of_a_row_is_kept_aside()
    {
        // A value set here so that the 40 in $won can only have come by way of the inner row.
        DataManager.Constant.ValorArena_Exp.VA_Win = 40;
        using var run = new ActionRun("row : object; inner : object; other : object; won : int; lost : int = 7", """
            GetDataRow dataModelName="GameData" dataTableName="Constant" index=0 isIndex=true storeValue=$row
                GetDataValuesByRowData rowDataVar=$row fieldNames=["ValorArena_Exp"] storeValues=[$inner]
                GetDataValueByObject dataObject=$inner fieldName="VA_Win" storeValue=$won
                GetDataValueByObject dataObject=$other fieldName="VA_Lose" storeValue=$lost
            """);
        // $inner reads as null although the action after it finds the row. $other was never
        // filled, and reading from it is no error: $lost goes from 7 to 0.
        Assert.Equal(("Done", null, 40, 0), (run.State, run["inner"], (int)run["won"], (int)run["lost"]));
    }

    /// <summary>
    /// Covers unknown tables and columns, variables of the wrong kind for a column, and an index
    /// that is neither int nor text. The two Chinese messages say that the field names and the
    /// store variables differ in number, and that a filter value must not be empty. The last case
    /// compares an int column with the text "1", which is refused and not converted.
    /// </summary>
    [Theory]
    [InlineData("GetDataValue dataModelName=\"Data\"", "there are no tables 'Data'")]
    [InlineData("GetDataValue dataModelName=\"GameData\" dataTableName=\"Heroes\"", "GameData has no table 'Heroes'")]
    [InlineData("GetDataValue dataModelName=\"GameData\" dataTableName=\"HeroInfo\" fieldName=\"Nme\" storeValue=$t", "HeroInfo has no column 'Nme'")]
    [InlineData("GetDataValue dataModelName=\"GameData\" dataTableName=\"HeroInfo\" fieldName=\"SkinIds\" storeValue=$a", "'a' can't hold the column SkinIds of HeroInfo, int[]")]
    [InlineData("GetDataValue dataModelName=\"GameData\" dataTableName=\"HeroInfo\" fieldName=\"NameId\" storeValue=$a", "'a' can't hold the column NameId")]
    [InlineData("GetDataValue index=$n", "int or text is wanted here, and this is int[]")]
    [InlineData("GetDataArrayValue storeValue=$a", "a list is wanted here, and this is int")]
    [InlineData("GetDataValues fieldNames=[\"Id\"] storeValues=[$a, $t]", "字段名列表和存储列表数量不同！")]
    [InlineData("GetDataRowByFieldFilter filterFieldNames=[\"Id\"] filterOpertions=[Equal] filterValues=[none]", "过滤值不能为空！")]
    [InlineData("GetDataRowByFieldFilter dataModelName=\"GameData\" dataTableName=\"HeroInfo\" filterFieldNames=[\"Id\"] filterOpertions=[Equal] filterValues=[\"1\"]", "the column Id of HeroInfo can't be compared like that")]
    public void Mistakes_are_told_with_their_line(string action, string mistake)
    {
        // Drops what was logged before, so that entry 0 is the first error of this run.
        Log.Take();
        using var run = new ActionRun(Outputs, action);
        string first = Log.Take(Engine.LogLevel.Error)[0];
        // The message must open with the place in the machine's text, or a screen's author could
        // not find the mistake.
        Assert.StartsWith("Screen.machine(11", first);
        Assert.Contains(mistake, first);
    }
}
