using Microsoft.Data.Sqlite;
using ZyQ;

namespace Server;

/// <summary>What all families share: the tables, the time, the players, and each other.</summary>
internal sealed class World
{
    public const string AccountsFile = "accounts.db";

    private static readonly TimeSpan damageNews = TimeSpan.FromDays(7);
    private readonly List<IFamily> families = [];
    private readonly Dictionary<Type, IFamily> familyOf = [];
    private game.ErrorCode told;
    private bool isDamageTold;

    public World(ServerSettings settings, GameData tables)
    {
        Settings = settings;
        Tables = tables;
        string accounts = Path.Combine(settings.Folder, AccountsFile);
        bool wasDamaged;
        try
        {
            wasDamaged = Backup.Mend(accounts, settings.Log);
            Store = new Store(accounts);
        }
        catch (Exception e) when ((e is SqliteException or IOException) && !Store.HasRoom(settings.Folder, 0))
        {
            // The library has other names for it here.
            throw new StoreException(game.ErrorCode.ec_disk_full);
        }
        Records = new Records(Store);
        Players = new Players(this, Store);
        Battles = new BattleServer(settings);
        Shared = Record("server");
        Requests = new Requests(this);
        // By name, so that every start has the same order.
        foreach (var type in typeof(World).Assembly.GetTypes().OrderBy(static type => type.Name, StringComparer.Ordinal))
        {
            if (!type.IsAssignableTo(typeof(IFamily)) || type.IsInterface)
                continue;
            bool asksForWorld = type.GetConstructors()[0].GetParameters().Length > 0;
            var family = (IFamily)Activator.CreateInstance(type, asksForWorld ? [this] : [])!;
            families.Add(family);
            familyOf.Add(type, family);
        }
        foreach (var family in families)
            family.Register(Requests);
        ExamineDisk();
        if (wasDamaged)
            Do(ExplainDamage, nameof(ExplainDamage));
    }

    public ServerSettings Settings { get; }

    public GameData Tables { get; }

    public Constant Constant => Tables.Constant[0];

    /// <summary>The date that the server was given. Seconds since 1970 are how messages and parts name a time.</summary>
    public DateTimeOffset Date { get; private set; }

    /// <summary>How far a host has moved his server from the real date, to see a midnight or a season's end.</summary>
    public TimeSpan Shift { get; set; }

    public int Now => (int)Date.ToUnixTimeSeconds();

    public DateOnly Today => DateOnly.FromDateTime(Date.DateTime);

    /// <summary>With which this week began.</summary>
    public DateOnly Monday => Today.AddDays(-(((int)Today.DayOfWeek + 6) % 7));

    /// <summary>By which days begin here.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    /// <summary>When the server's clock will show that date. A day in which summer time begins or ends has 23 or 25 hours.</summary>
    public int SecondsAt(DateTime shown) =>
        (int)new DateTimeOffset(shown, Date.Offset + Zone.GetUtcOffset(shown) - Zone.GetUtcOffset(Date)).ToUnixTimeSeconds();

    /// <summary>Why no account can be changed at the moment.</summary>
    public game.ErrorCode Trouble => Store.Trouble;

    /// <summary>Damaged accounts are mended by a start, which would cost whoever fights his battle.</summary>
    public bool HasToStartAnew => Store.IsDamaged && !Matches.HasBattles;

    /// <summary>For everything that only one machine draws: prizes, tokens, seeds.</summary>
    public Random Chance { get; } = new();

    public Store Store { get; }

    public Records Records { get; }

    public Players Players { get; }

    /// <summary>What belongs to no player: seasons, guild numbers, stocks.</summary>
    public Record Shared { get; }

    public Gains Gains => Family<Gains>();

    public MatchFamily Matches => Family<MatchFamily>();

    /// <summary>It has a time and a thread of its own, and only orders and outcomes go between.</summary>
    public BattleServer Battles { get; }

    public Outbox Outbox { get; } = new();

    public LoginNotices LoginNotices { get; } = new();

    public Requests Requests { get; }

    public T Family<T>() where T : IFamily => (T)familyOf[typeof(T)];

    /// <summary>Everybody who takes part in something.</summary>
    public IEnumerable<T> All<T>() => families.OfType<T>();

    /// <summary>How a player looks to others, put together by all families that have something to say.</summary>
    public PlayerCard CardOf(Player player)
    {
        var card = new PlayerCard { UserId = player.Id, Name = player.Name };
        foreach (var family in All<IOnCard>())
            family.Describe(player, card);
        return card;
    }

    /// <summary>Anything else that is remembered, such as a guild, under a name like "guild/10000".</summary>
    public Record Record(string key) => Records.Find(key);

    /// <summary>For tasks, achievements and all else that counts what players do.</summary>
    public void Count(Player player, Deed deed, int times = 1)
    {
        if (times <= 0)
            return;
        foreach (var family in All<ICountsDeeds>())
            family.Count(player, deed, times);
    }

    public void SendAll(IEnumerable<Player> to, Protocol.IMessage notice) => Outbox.AddAll(to, notice);

    public void Log(string line) => Settings.Log(line);

    /// <summary>Does all of it or nothing. Notices wait in the outbox.</summary>
    public bool Do(Action action, string name)
    {
        try
        {
            action();
            foreach (var record in Records.TakeBroken())
                ExplainLoss(record);
            Records.Keep();
            return true;
        }
        catch (Exception e)
        {
            if (!Store.Suffer(e))
                Log($"{name} failed: {e}");
            Records.Undo();
            Players.Undo();
            Outbox.Clear();
            return false;
        }
    }

    /// <summary>For what no request has caused. Its notices leave at once.</summary>
    public bool DoAndTell(Action action, string name)
    {
        bool isDone = Do(action, name);
        Outbox.Send();
        return isDone;
    }

    public void SetDate(DateTimeOffset real) => Date = real + Shift;

    /// <summary>Also to whoever has to begin anew.</summary>
    private void ExplainDamage()
    {
        Family<CircularsFamily>().Send(MailFamily.Write(MailTemplate.Damaged));
        Shared.Part<Circulars>().DamageNewsUntil = (int)DateTimeOffset.UtcNow.Add(damageNews).ToUnixTimeSeconds();
    }

    private void ExplainLoss(Record record)
    {
        Log($"A part of {record.Key} can't be read and begins anew; what it was is kept beside it");
        if (record is Player player)
            Family<MailFamily>().Post(player, MailTemplate.Damaged);
    }

    /// <summary>False if the disk doesn't take what happened since the last time: then it never has.</summary>
    public bool Commit()
    {
        bool isStored = Store.Commit();
        if (!isStored)
        {
            Records.TakeBack();
            Players.Undo();
        }
        Records.Commit();
        Players.Commit();
        return isStored;
    }

    /// <summary>Looks whether the disk takes anything, and tells the host when that has changed.</summary>
    public void ExamineDisk()
    {
        if (Store.IsDamaged && !isDamageTold)
            Log("The accounts are damaged: the server starts anew and mends them as soon as no battle runs");
        isDamageTold = Store.IsDamaged;
        Store.Examine();
        if (Trouble == told)
            return;
        Log(Trouble == game.ErrorCode.ec_none
            ? "The accounts can be written again, and all goes on"
            : $"{new StoreException(Trouble).Message}: battles go on, but whatever changes an account has to wait");
        told = Trouble;
    }

    public void Close()
    {
        Store.Commit();
        Store.Dispose();
        Battles.Dispose();
    }
}
