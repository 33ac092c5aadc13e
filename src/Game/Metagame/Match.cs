using ZyQBase;

namespace ZyQ;

/// <summary>The current match: its rosters, in the client's camp colours.</summary>
public static partial class Match
{
    public static List<MatchInfo> BluePlayerMatchInfoList { get; } = new();
    public static List<MatchInfo> RedPlayerMatchInfoList { get; } = new();
    public static List<MatchInfo> PinkPlayerMatchInfoList { get; } = new();
    public static List<MatchInfo> GreenPlayerMatchInfoList { get; } = new();

    /// <summary>Takes hero and equipment of the user into his entry.</summary>
    public static void SetMatchInfo(game.UserGameInfo info) { /*shape*/ }

    public static void SetMatchInfoFromUserGameInfo(
        List<game.UserGameInfo> red,
        List<game.UserGameInfo> blue,
        List<game.UserGameInfo> pink = null,
        List<game.UserGameInfo> green = null)
    { /*shape*/ }

    public static void Clear()
    {
        BluePlayerMatchInfoList.Clear();
        RedPlayerMatchInfoList.Clear();
        PinkPlayerMatchInfoList.Clear();
        GreenPlayerMatchInfoList.Clear();
    }

    public static MatchInfo GetMatchInfo(int userId) => GetMatchInfoCamp(userId, out _);

    public static MatchInfo GetMatchInfo(Camp camp, int index) => default /*shape*/;

    public static MatchInfo GetMatchInfoCamp(int userId, out Camp camp)
    {
        camp = default;
        return default /*shape*/;
    }

    public static Camp GetMatchMainPlayerCamp() => default /*shape*/;

    public static int GetMatchInfoCountByCamp(Camp camp) => default /*shape*/;

    public static void AllMatchPlayersLoadDone() { /*shape*/ }

    public static string GetMatchInfoString() => default /*shape*/;

    /// <summary>Puts all state back to that of a fresh process.</summary>
    public static void Reset() { /*shape*/ }
}
