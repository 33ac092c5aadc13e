using System.Security.Cryptography;
using ZyQ;

namespace Server;

/// <summary>Puts parties into the teams of a battle, and bots on the places that are left.</summary>
internal sealed class Lineup
{
    private const int FrameTime = 67;
    private const int FramesBetweenReports = 15;

    /// <summary>As the names of the bots' trees end.</summary>
    private static readonly string[] grades = ["_Dabbler", "_Novice", "_Adept", "_Master"];

    private readonly World world;
    private readonly game.StartRoomNtf room;
    private readonly List<game.UserGameInfo>[] teams;
    private readonly int size;
    private readonly HashSet<int> bots = [];

    public Lineup(World world, game.GameMode mode)
    {
        this.world = world;
        room = new game.StartRoomNtf
        {
            gameMode = mode,
            mapId = MapOf(mode),
            frameTime = FrameTime,
            uploadCrc = FramesBetweenReports,
            seed = world.Chance.Next(1, int.MaxValue),
            prvCrc = RandomNumberGenerator.GetHexString(16, lowercase: true),
        };
        // In the dungeon everybody plays for himself, and all stand in the first list.
        teams = mode switch
        {
            game.GameMode.GANK => [room.rcRed],
            game.GameMode.ABYSMGANK => [room.rcRed, room.rcBlue, room.rcPink, room.rcGreen],
            _ => [room.rcRed, room.rcBlue],
        };
        size = SizeOf(world, mode);
    }

    public static bool IsPlayable(game.GameMode mode) =>
        mode is game.GameMode.FORCERITE or game.GameMode.MOBA or game.GameMode.GANK or game.GameMode.ABYSMGANK;

    public static int SizeOf(World world, game.GameMode mode) => mode == game.GameMode.GANK ? Math.Max(2, world.Constant.Dungeon_MaxPlayersNum) : Battlefields.TeamSize;

    public static int TeamsOf(game.GameMode mode) => mode switch { game.GameMode.GANK => 1, game.GameMode.ABYSMGANK => 4, _ => 2 };

    /// <summary>On whose side somebody with this seat plays.</summary>
    public static int TeamOf(game.GameMode mode, int seat) => mode == game.GameMode.GANK ? 0 : seat / Battlefields.TeamSize;

    public bool IsFull => teams.All(team => team.Count == size);

    /// <summary>Finds the emptiest team that has room for all of them.</summary>
    public bool TryAdd(Party party)
    {
        var team = teams.MinBy(static team => team.Count)!;
        if (team.Count + party.Members.Count > size)
            return false;
        foreach (var (userId, heroId) in party.Members)
            Add(team, userId, heroId);
        return true;
    }

    /// <summary>For players who have chosen their sides.</summary>
    public void Add(int team, int userId, int heroId) => Add(teams[team], userId, heroId);

    /// <summary>The sides are alike, and people take the weakest places: nobody's friends win for him.</summary>
    public game.StartRoomNtf Finish(bool isAmongFriends)
    {
        room.isUserType = isAmongFriends;
        var people = teams.SelectMany(static team => team).ToArray();
        int quality = (int)Math.Round(people.Average(static user => user.heroQuality));
        double skill = people.Average(user => world.Players.Find(user.userId)!.Part<Fights>().SkillIn(room.gameMode));
        foreach (var team in teams)
        {
            string[] places = GradesFor(size, skill, teams.Length > 1 && team.Count > 0);
            while (team.Count < size)
                team.Add(DrawBot(team, places[team.Count], quality));
        }
        return room;
    }

    /// <summary>How those of a team play who suit somebody, the weakest first: from one skill to the next, one of them gets better.</summary>
    /// <param name="skill">0 is among learners, 1 two grades higher, among masters; who is better still has friends who aren't.</param>
    public static string[] GradesFor(int size, double skill, bool areFriends)
    {
        int sum = size + (int)Math.Round(Math.Min(skill, areFriends ? 2 - skill : 1) * size * 2);
        return [.. Enumerable.Range(0, size).Select(place => grades[(sum + place) / size])];
    }

    public static game.UserGameInfo Describe(World world, Player player, int heroId)
    {
        var card = world.CardOf(player);
        var wardrobe = player.Part<Wardrobe>();
        // A hero on a visit may have gone home since he was chosen.
        if (!wardrobe.Heroes.ContainsKey(heroId))
            heroId = HeroesFamily.LastHeroOf(player);
        var hero = wardrobe.Heroes[heroId];
        return new game.UserGameInfo
        {
            userId = player.Id, roleName = player.Name, roleIcon = card.Icon, country = card.Country,
            heroId = heroId, skinId = hero.Skin, weaponId = hero.Weapon, headWearId = hero.HeadWear, forceId = hero.Force,
            weaponLv = wardrobe.Weapons.GetValueOrDefault(hero.Weapon)?.Quality ?? 1,
            score = hero.Stars, heroQuality = hero.Quality, fightSetting = player.Part<Profile>().FightSetting,
            haveGoldForce = card.HasGoldPass, achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
        };
    }

    private static int MapOf(game.GameMode mode) => mode switch
    {
        game.GameMode.FORCERITE => Battlefields.ForceRite,
        game.GameMode.MOBA => Battlefields.Arena,
        game.GameMode.GANK => Battlefields.Dungeon,
        game.GameMode.ABYSMGANK => Battlefields.Abyss,
        _ => throw new ArgumentOutOfRangeException(nameof(mode), mode, "nobody plays this mode"),
    };

    private void Add(List<game.UserGameInfo> team, int userId, int heroId) =>
        team.Add(Describe(world, world.Players.Find(userId)!, heroId));

    private game.UserGameInfo DrawBot(List<game.UserGameInfo> team, string grade, int quality)
    {
        var table = world.Tables.RobotRandomDataInfo;
        var free = table.FindAll(row => !bots.Contains(row.BotID) && row.VAAI.EndsWith(grade, StringComparison.Ordinal));
        if (free.Count == 0)
            free = table.FindAll(row => !bots.Contains(row.BotID));
        // A team of different heroes plays better together, and looks better.
        int fewest = free.Min(Alike);
        free.RemoveAll(row => Alike(row) > fewest);
        var bot = free[world.Chance.Next(free.Count)];
        bots.Add(bot.BotID);
        var hero = world.Tables.GetHeroInfoById(bot.HeroId)!;
        return new game.UserGameInfo
        {
            userId = bot.BotID, roleName = bot.BotName, country = bot.CountryId, score = bot.BotRank, heroQuality = quality,
            heroId = bot.HeroId, skinId = Draw(bot.SkinIds, hero.SkinId), weaponId = Draw(bot.WeaponIds, hero.WeaponID),
            headWearId = Draw(bot.HeadWearIds, hero.HeadWearId), forceId = Draw(bot.ForceIds, hero.ForceId),
        };

        int Alike(ZyQ.RobotRandomDataInfo row) => team.Count(user => user.heroId == row.HeroId);
    }

    private int Draw(List<int> offered, int otherwise) => offered.Count > 0 ? offered[world.Chance.Next(offered.Count)] : otherwise;
}
