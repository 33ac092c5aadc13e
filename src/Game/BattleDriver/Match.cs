using System.Linq;
using System.Text;

namespace ZyQ;

/// <summary>The current match: its rosters, in the client's camp colours.</summary>
public static partial class Match
{
    private static readonly StaticState state;

    /// <summary>Behind the initialisers of all fields, whichever file they stand in.</summary>
    static Match() => state = StaticState.Of(typeof(Match));

    private const int Loaded = 100;

    [field: Lasts(Until.Round)] public static List<MatchInfo> BluePlayerMatchInfoList { get; } = new();
    [field: Lasts(Until.Round)] public static List<MatchInfo> RedPlayerMatchInfoList { get; } = new();
    [field: Lasts(Until.Round)] public static List<MatchInfo> PinkPlayerMatchInfoList { get; } = new();
    [field: Lasts(Until.Round)] public static List<MatchInfo> GreenPlayerMatchInfoList { get; } = new();

    /// <summary>In the order in which users are looked up.</summary>
    public static IReadOnlyList<(Camp Camp, List<MatchInfo> Players)> Camps { get; } =
    [
        (Camp.Blue, BluePlayerMatchInfoList),
        (Camp.Red, RedPlayerMatchInfoList),
        (Camp.Pink, PinkPlayerMatchInfoList),
        (Camp.Green, GreenPlayerMatchInfoList),
    ];

    public static IEnumerable<MatchInfo> Players => Camps.SelectMany(static camp => camp.Players);

    /// <summary>How far all players together have loaded, 0 to 1.</summary>
    public static float LoadedShare => Players.Select(static player => player.loadingProcess / (float)Loaded).DefaultIfEmpty().Average();

    /// <summary>Takes hero and equipment of the user into his entry.</summary>
    public static void SetMatchInfo(game.UserGameInfo info)
    {
        if (GetMatchInfo(info.userId) is not { } entry)
            return;
        entry.heroId = info.heroId;
        entry.skinId = info.skinId;
        entry.weaponId = info.weaponId;
        entry.headWearId = info.headWearId;
        entry.forceId = info.forceId;
    }

    public static void SetMatchInfoFromUserGameInfo(
        List<game.UserGameInfo> red,
        List<game.UserGameInfo> blue,
        List<game.UserGameInfo> pink = null,
        List<game.UserGameInfo> green = null)
    {
        Clear();
        (red, blue) = InClientColours(red, blue);
        foreach (var (players, roster) in new[] { (RedPlayerMatchInfoList, red), (BluePlayerMatchInfoList, blue), (PinkPlayerMatchInfoList, pink), (GreenPlayerMatchInfoList, green) })
            Fill(players, roster?.ConvertAll(AsMatchUser) ?? [], Loaded);
        if (GameManager.Ins.Alive() is { } root && GetMatchInfo(root.loginServerID) is { } me)
            me.loadingProcess = 0;
    }

    /// <summary>Outside the abyss the server's red side is the client's blue one.</summary>
    internal static (T Red, T Blue) InClientColours<T>(T red, T blue) =>
        GameManager.Ins.Alive() is { IsAbysmDungeonBattleGameMode: true } ? (red, blue) : (blue, red);

    public static void Clear()
    {
        foreach (var (_, players) in Camps)
            players.Clear();
    }

    public static MatchInfo GetMatchInfo(int userId) => GetMatchInfoCamp(userId, out _);

    public static MatchInfo GetMatchInfo(Camp camp, int index)
    {
        var players = PlayersOf(camp);
        return players is not null && index >= 0 && index < players.Count ? players[index] : null;
    }

    public static MatchInfo GetMatchInfoCamp(int userId, out Camp camp)
    {
        foreach (var (known, players) in Camps)
        {
            foreach (var info in players)
            {
                if (info.matchUserInfo.userId != userId)
                    continue;
                camp = known;
                return info;
            }
        }
        camp = Camp.Yellow;
        return null;
    }

    public static Camp GetMatchMainPlayerCamp()
    {
        GetMatchInfoCamp(GameManager.Ins.Alive()?.loginServerID ?? 0, out var camp);
        return camp;
    }

    public static int GetMatchInfoCountByCamp(Camp camp) => PlayersOf(camp)?.Count ?? 0;

    public static void AllMatchPlayersLoadDone()
    {
        foreach (var info in Players)
            info.loadingProcess = Loaded;
    }

    public static string GetMatchInfoString()
    {
        var text = new StringBuilder();
        Describe(text, "Red", RedPlayerMatchInfoList);
        Describe(text, "Blue", BluePlayerMatchInfoList);
        return text.ToString();
    }

    /// <summary>Puts all state back to that of a fresh process: each match begins like the first.</summary>
    public static void Reset() => state.Restore(Until.Exit);

    public static partial void OnBattleFailedNtf(game.BattleFailedNtf msg);

    private static List<MatchInfo> PlayersOf(Camp camp)
    {
        foreach (var (known, players) in Camps)
        {
            if (known == camp)
                return players;
        }
        return null;
    }

    private static void Fill(List<MatchInfo> players, List<game.MatchUserInfo> roster, int loaded)
    {
        foreach (var user in roster)
        {
            var info = new MatchInfo
            {
                matchUserInfo = user,
                heroId = user.heroId,
                weaponId = user.weaponId,
                skinId = user.skinId,
                headWearId = user.headWearId,
                forceId = user.forceId,
                heroQuality = user.heroQuality,
                country = user.country,
                isHaveForcePass = user.haveGoldForce,
                loadingProcess = loaded,
            };
            Login.GetStarsSegment(user.score, out info.rankIcon, out info.rankStars, out info.rankShowStars, out info.rankTitle);
            players.Add(info);
        }
    }

    /// <summary>As the notice of the match tells of him, but for the gold pass.</summary>
    private static game.MatchUserInfo AsMatchUser(game.UserGameInfo user) => new()
    {
        userId = user.userId,
        roleIcon = user.roleIcon,
        roleName = user.roleName,
        score = user.score,
        heroId = user.heroId,
        skinId = user.skinId,
        weaponId = user.weaponId,
        headWearId = user.headWearId,
        forceId = user.forceId,
        heroQuality = user.heroQuality,
        country = user.country,
    };

    private static void Describe(StringBuilder text, string prefix, List<MatchInfo> players)
    {
        var data = DataManager.GameData;
        text.Append(prefix).Append(":[\n");
        foreach (var info in players)
        {
            string tree = ActorManager.GetHero(info.matchUserInfo.userId).Alive()?.AIComp.Alive()?.Tree.Alive()?.Name;
            text.Append($"Hero={data.GetHeroInfoById(info.heroId)?.ResId} Skin={data.GetSkinInfoById(info.skinId)?.ResId} ");
            text.Append($"Weapon={data.GetWeaponInfoById(info.weaponId)?.ResId} AI={tree} Score={info.matchUserInfo.score} \n");
        }
        text.Append("]\n");
    }
}
