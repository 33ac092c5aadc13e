using Protocol;

namespace Server;

/// <summary>Everybody who has an account. Who is away is read when he is asked for.</summary>
internal sealed class Players(World world, Store store)
{
    private readonly Dictionary<int, WeakReference<Player>> known = [];
    private readonly List<Player> renamed = [];
    private List<(int Id, byte[] Hash)>? formers;

    public List<Player> Online { get; } = [];

    /// <summary>He comes as he is today: what ended while he was away is over.</summary>
    public Player? Find(int id)
    {
        if (!known.TryGetValue(id, out var entry) || !entry.TryGetTarget(out var player))
            player = store.NameOf(id) is { } name ? Know(id, name) : null;
        if (player is not null)
            world.Family<Season>().Begin(player);
        return player;
    }

    public Player? FindOnline(int id) => Find(id) is { IsOnline: true } player ? player : null;

    public Player? FindName(string name) => store.FindName(name) is { } id ? Find(id) : null;

    /// <summary>Whoever was known by a secret before there were keys is known by his key from now on.</summary>
    public Player? Find(AccountToken token)
    {
        if (store.FindToken(token.Account) is { } id)
            return Find(id);
        if (token.Former.Length == 0)
            return null;
        formers ??= store.Formers();
        var (former, hash) = formers.Find(entry => token.Follows(entry.Hash));
        return hash is not null && store.ReplaceToken(former, hash, token.Account) ? Find(former) : null;
    }

    /// <summary>The numbers of all accounts.</summary>
    public List<int> AllIds() => IdsBetween(0, int.MaxValue, int.MaxValue);

    public List<int> IdsBetween(int first, int last, int most) => store.Ids(first, last, most);

    public Player Create(byte[] account, string name)
    {
        var player = Know(store.Add(account, name), name);
        renamed.Add(player);
        return player;
    }

    public void Rename(Player player, string name)
    {
        store.Rename(player.Id, name);
        player.Name = name;
        renamed.Add(player);
    }

    /// <summary>The disk has all that was kept.</summary>
    public void Commit() => renamed.Clear();

    /// <summary>False for somebody whose account was never stored.</summary>
    public bool Knows(Player player) => known.TryGetValue(player.Id, out var entry) && entry.TryGetTarget(out var same) && same == player;

    /// <summary>A request has failed, or all since the last commit, and the store has forgotten them.</summary>
    public void Undo()
    {
        foreach (var player in renamed)
        {
            if (store.NameOf(player.Id) is { } name)
                player.Name = name;
            else
                known.Remove(player.Id);
        }
    }

    private Player Know(int id, string name)
    {
        var player = new Player(id, name, world);
        known[id] = new WeakReference<Player>(player);
        return player;
    }
}
