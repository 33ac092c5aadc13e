using System.Security.Cryptography;
using ZyQ;

namespace Server;

/// <summary>What the game server remembers of a battle until its result is out.</summary>
internal sealed class RunningBattle
{
    private readonly string id;
    private readonly game.StartRoomNtf room;
    private readonly HashSet<int> finished = [];

    public RunningBattle(string id, game.StartRoomNtf room)
    {
        this.id = id;
        this.room = room;
        Tokens = Everybody.Where(static user => user.userId >= UserIds.FirstHuman)
            .ToDictionary(static user => user.userId, static _ => RandomNumberGenerator.GetHexString(32, lowercase: true));
    }

    /// <summary>One for each human, by his number.</summary>
    public IReadOnlyDictionary<int, string> Tokens { get; }

    public game.GameMode Mode => room.gameMode;

    public bool IsMatch => !room.isUserType;

    public DateTimeOffset Began { get; init; }

    /// <summary>Who has entered it.</summary>
    public HashSet<int> Come { get; } = [];

    /// <summary>Who went home before the end.</summary>
    public HashSet<int> Left { get; } = [];

    private IEnumerable<game.UserGameInfo> Everybody => room.rcRed.Concat(room.rcBlue).Concat(room.rcPink).Concat(room.rcGreen);

    private int[] Ids => [.. Everybody.Select(static user => user.userId)];

    public bool IsFighting(int userId) => Tokens.ContainsKey(userId) && !finished.Contains(userId);

    /// <summary>The rosters, for the players' loading screens.</summary>
    public game.MatchOkNtf Describe()
    {
        var notice = new game.MatchOkNtf();
        notice.rcRed.AddRange(room.rcRed.Select(Describe));
        notice.rcBlue.AddRange(room.rcBlue.Select(Describe));
        notice.rcPink.AddRange(room.rcPink.Select(Describe));
        notice.rcGreen.AddRange(room.rcGreen.Select(Describe));
        return notice;
    }

    /// <summary>Returns those whose battle has ended with this.</summary>
    public int[] End(BattleOutcome outcome)
    {
        int[] concerned = [.. Tokens.Keys.Where(id => IsFighting(id) && (outcome.UserId == 0 || outcome.UserId == id))];
        finished.UnionWith(concerned);
        return concerned;
    }

    /// <summary>Null for who is paid nothing.</summary>
    public BattleRecord? Judge(World world, BattleOutcome outcome, int userId)
    {
        if (outcome.Report?.ginfo is { } dungeon)
            return Judge(world, userId, dungeon);
        return outcome.Report?.binfo is { } battle && TeamOf(battle, userId) is var team and > 0 ? Judge(world, userId, battle, team) : null;
    }

    /// <summary>What it costs him: the stars of a defeat. A bot plays on for him.</summary>
    public (int HeroId, int Stars) GiveUp(World world, int userId)
    {
        finished.Add(userId);
        var me = Everybody.First(user => user.userId == userId);
        int lost = room.isUserType || room.gameMode == game.GameMode.ABYSMGANK ? 0 : BattlePay.ForTeams(world.Constant, true, false, me.score).HeroStars;
        return (me.heroId, lost);
    }

    private static game.MatchUserInfo Describe(game.UserGameInfo user) => new()
    {
        userId = user.userId, roleIcon = user.roleIcon, roleName = user.roleName, score = user.score, heroId = user.heroId,
        skinId = user.skinId, weaponId = user.weaponId, headWearId = user.headWearId, forceId = user.forceId, heroQuality = user.heroQuality,
        country = user.country, haveGoldForce = user.haveGoldForce, achievementId = user.achievementId, achievementLevel = user.achievementLevel,
    };

    private static List<game.BattleMember>[] TeamsOf(game.BattleInfo battle) => [battle.team1, battle.team2, battle.team3, battle.team4];

    /// <summary>From 1 on; 0 for a stranger.</summary>
    private static int TeamOf(game.BattleInfo battle, int userId) =>
        Array.FindIndex(TeamsOf(battle), team => team.Exists(member => member.userId == userId)) + 1;

    private BattleRecord Judge(World world, int userId, game.GankInfo dungeon)
    {
        int place = Math.Clamp(dungeon.rank, 1, Everybody.Count());
        return new BattleRecord
        {
            BattleId = id, Mode = room.gameMode, IsMatch = !room.isUserType, Member = dungeon.member!, Dungeon = dungeon, Place = place, Everybody = Ids,
            Verdict = place == 1 ? BattleVerdict.Win : BattleVerdict.Defeat,
            Pay = room.isUserType ? default : BattlePay.ForDungeon(world.Constant, place, Math.Clamp(dungeon.member!.kill, 0, 100), StarsOf(userId)),
        };
    }

    private BattleRecord Judge(World world, int userId, game.BattleInfo battle, int team)
    {
        var mates = TeamsOf(battle)[team - 1];
        var member = mates.Find(each => each.userId == userId)!;
        bool isAbyss = room.gameMode == game.GameMode.ABYSMGANK;
        bool hasWon = isAbyss ? member.rank == 1 : battle.winId == team;
        var pay = isAbyss
            ? BattlePay.ForAbyss(world.Constant, member.rank)
            : BattlePay.ForTeams(world.Constant, room.gameMode == game.GameMode.MOBA, hasWon, StarsOf(userId));
        return new BattleRecord
        {
            BattleId = id, Mode = room.gameMode, IsMatch = !room.isUserType, Member = member, Team = mates, Battle = battle, Place = isAbyss ? member.rank : 0, Everybody = Ids,
            Verdict = hasWon ? BattleVerdict.Win : battle.winId == 0 && !isAbyss ? BattleVerdict.Draw : BattleVerdict.Defeat,
            Pay = room.isUserType ? default : pay,
        };
    }

    /// <summary>As the battle began, for that is what his client counts from.</summary>
    private int StarsOf(int userId) => Everybody.First(user => user.userId == userId).score;
}
