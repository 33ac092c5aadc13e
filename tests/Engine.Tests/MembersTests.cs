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
        Assert.True(Members.Set(vault, "Purse.Coins", 5.9f));
        Assert.Equal(5, vault.Purse.Coins);
        Assert.Equal(7, Members.Call(vault, "Purse.Add", 2L));
        Assert.True(Members.Set(vault, "Purse.Place.X", 2));
        Assert.Equal(2f, vault.Purse.Place.X);
        Assert.False(Members.Set(vault, "Purse.Coins", "many"));
        Assert.False(Members.Set(vault, "Purse.Fixed", 2));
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
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        var vault = new Vault();
        Assert.False(Members.TryGet(vault, path, out _));
        Assert.Null(Members.Call(vault, path));
        Assert.False(Members.Set(vault, path, 1));
        Assert.Single(Log.Take(LogLevel.Error));
    }
}
