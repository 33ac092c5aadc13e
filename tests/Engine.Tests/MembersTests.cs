/*
 * Checks access to object members by dotted path through Members: reading, writing, calling and
 * refusing. Purse is marked as a class, Mint and Vault member by member, so both ways of opening a
 * class are covered. Struck is static and outlives a test, so the test that reads it writes it
 * first.
 */
namespace Engine.Tests;

public class MembersTests
{
    [Scripted]
    public class Purse
    {
        public int Coins { get; set; } = 3;
        public Vec2 Place;
        public Purse? Inner;
        public int Fixed { get; } = 1;
        public int Add(int count, string why = "") => Coins += count + why.Length;
    }

    public enum Coin
    {
        Copper = 1,
        Silver = 4,
    }

    public class Mint
    {
        [Scripted] public static int Struck { get; set; }
        [Scripted] public Coin Kind;
        [Scripted] public List<string> Names = [];
        public long Serial;

        [Scripted] public static int Strike(int[] sizes, Coin kind) => Struck = sizes.Sum() * (int)kind;
    }

    public class Vault
    {
        [Scripted] public Purse Purse = new();
        public int Secret = 7;
        internal int Hidden = 8;
    }

    [Fact]
    public void Marked_members_are_read_written_and_called_by_path()
    {
        var vault = new Vault();
        Assert.Equal(3, Members.Get(vault, "Purse.Coins"));
        // Values are converted on the way in: 5.9f is cut to 5 for the int property. Add then gets
        // 2L as an int and its omitted text as the default, so 5 + 2 + 0 gives 7.
        Assert.True(Members.Set(vault, "Purse.Coins", 5.9f));
        Assert.Equal(5, vault.Purse.Coins);
        Assert.Equal(7, Members.Call(vault, "Purse.Add", 2L));
        // Place is never assigned as a whole, so X must be written into the purse's own Place and
        // not into a copy read along the way.
        Assert.True(Members.Set(vault, "Purse.Place.X", 2));
        Assert.Equal(2f, vault.Purse.Place.X);
        Assert.False(Members.Set(vault, "Purse.Coins", "many"));
        Assert.False(Members.Set(vault, "Purse.Fixed", 2));
        var element = SceneObject.NewUi("element");
        Assert.True(Members.Set(element, "Rect.SizeDelta.X", 7));
        Assert.Equal(7, element.Rect!.SizeDelta.X);
        Assert.False(Members.TryGet(vault, "Purse.Inner.Coins", out _));
    }

    [Theory]
    [InlineData("Secret")]
    [InlineData("Hidden")]
    [InlineData("GetType")]
    [InlineData("Purse.GetType")]
    [InlineData("Purse.coins")]
    [InlineData("")]
    public void Nothing_else_can_be_reached_and_a_miss_is_told_once(string path)
    {
        // Empties the log first, so that three failed accesses to one path can be shown to leave a
        // single error.
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        var vault = new Vault();
        Assert.False(Members.TryGet(vault, path, out _));
        Assert.Null(Members.Call(vault, path));
        Assert.False(Members.Set(vault, path, 1));
        Assert.Single(Log.Take(LogLevel.Error));
    }

    [Fact]
    public void Static_members_are_reached_through_any_object_of_their_class()
    {
        // The array is converted item by item: 2, 3.4f and null become 2, 3 and 0, and 4 becomes
        // Silver, so 5 * 4 = 20.
        Assert.Equal(20, Members.Call(new Mint(), "Strike", new object?[] { 2, 3.4f, null }, 4));
        Assert.Equal(20, Members.Get(new Mint(), "Struck"));
        Assert.True(Members.Set(new Mint(), "Struck", 1));
        Assert.Equal(1, Mint.Struck);
    }

    [Fact]
    public void Lists_and_enumerations_take_what_variables_hold()
    {
        var mint = new Mint();
        Assert.True(Members.Set(mint, "Names", new object?[] { "a", null, 3 }));
        Assert.Equal(["a", "", "3"], mint.Names);
        Assert.False(Members.Set(mint, "Names", "a"));
        Assert.True(Members.Set(mint, "Kind", 4));
        // No Coin has the value 2, so it is refused and Kind keeps Silver.
        Assert.False(Members.Set(mint, "Kind", 2));
        Assert.Equal(Coin.Silver, mint.Kind);
        Assert.Null(Members.Call(mint, "Strike", new object?[] { "many" }, 4));
    }

    [Fact]
    public void A_class_can_be_opened_from_outside_even_after_it_was_asked()
    {
        Log.Output = null;
        // Asking before opening matters: a remembered refusal for Mint would make the later Set
        // fail.
        Assert.False(Members.TryGet(new Mint(), "Serial", out _));
        Members.Open(typeof(Mint));
        Assert.True(Members.Set(new Mint(), "Serial", 5));
    }
}
