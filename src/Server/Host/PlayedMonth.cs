using System.Security.Cryptography;
using ZyQ;

namespace Server;

/// <summary>
/// Gives an account what a month of playing brings, for a look at full screens: friends and a guild, battles, mails and goods.
/// All of it comes the way in which players come by it, so the server stays as consistent as it was.
/// </summary>
internal sealed class PlayedMonth(World world)
{
    private const int Battles = 60;
    private const int Friends = 30;
    private const int Seed = 11;

    // Short and long, narrow and wide, and from more than one alphabet: lists have to cope with all of them.
    private static readonly string[] names =
    [
        "Marlow", "Tamsin", "OldTomOfOakley", "Fern", "Pike", "Juniper", "天使的翅膀啊", "Wren", "Hollis", "Bramble", "Quill", "Sorrel",
        "MWMWMWMWMWMWMW", "Odo", "ดวงดาว", "Älfgård", "Rowena", "Bix", "Thistlewaite", "Nell", "Corwin", "星星", "Pepper", "Ivo",
        "Marigold", "Sedge", "Rook", "Hazel", "Jory", "Lark", "Ginger", "Teasel", "Alder", "Bryony", "Cob", "Dunlin",
        "Elowen", "Finch", "Gorse", "Heron", "Iris", "Jackdaw",
    ];

    private static readonly game.GameMode[] modes = [game.GameMode.MOBA, game.GameMode.FORCERITE, game.GameMode.MOBA, game.GameMode.GANK, game.GameMode.ABYSMGANK];

    /// <summary>The same each time, so that two pictures can be compared.</summary>
    private readonly Random chance = new(Seed);

    public void Give(Player player)
    {
        var others = names.Select(Neighbour).Where(other => other != player).ToArray();
        Collect(player);
        foreach (var other in others)
            Fight(other, others, 4 + chance.Next(12));
        Befriend(player, others);
        Fight(player, others, Battles);
        SpreadBattles(player);
        JoinGuild(player, others);
        // Today has begun a few battles ago.
        foreach (var family in world.All<IDaily>())
            family.BeginDay(player);
        Fight(player, others, 3);
        Write(player, others);
    }

    private Player Neighbour(string name)
    {
        if (world.Players.FindName(name) is { } known)
            return known;
        // Nobody can log in as one of them.
        var player = world.Players.Create(SHA256.HashData(RandomNumberGenerator.GetBytes(32)), name);
        player.Part<Identity>().Created = world.Now;
        foreach (var family in world.All<IAtCreation>())
            family.Create(player);
        player.Part<Identity>().Country = Pick(world.Tables.CountryIconConfig).Id;
        player.Part<Identity>().Icon = Pick(world.Tables.AccountImageConfig.FindAll(static image => image.Type == 1)).PlayerIconId;
        player.Part<Friendships>().LeftAt = world.Now - chance.Next(200_000);
        return player;
    }

    private void Collect(Player player)
    {
        (int Id, int Count)[] money = [(Gains.Gold, 9400), (Gains.Diamond, 640), (Gains.Ruby, 36), (Gains.Original, 120)];
        foreach (var (id, count) in money)
            world.Gains.Give(player, id, count);
        world.Gains.Add(player, game.DataType.HONORINTEGRAL, 45);
        foreach (var item in world.Tables.ItemInfo.Where(static item => item.EnablePutInBag))
            world.Gains.Give(player, item.Id, 1 + chance.Next(12));
        foreach (var hero in world.Tables.HeroInfo.SkipLast(2))
        {
            world.Gains.Give(player, hero.Id);
            world.Gains.Give(player, hero.Id, chance.Next(2, 14));
            world.Gains.Give(player, hero.WeaponID, chance.Next(1, 8));
        }
        foreach (int look in world.Tables.SkinInfo.Select(static skin => skin.Id).Concat(world.Tables.HeadWearInfo.Select(static wear => wear.Id)).Concat(world.Tables.ForceInfo.Select(static force => force.Id)))
        {
            if (chance.Next(2) == 0 && !Gains.IsOwnedLook(player, look))
                world.Gains.Give(player, look);
        }
        world.Family<PassFamily>().AddPoints(player, 330);
        (player.Part<Tracks>().Gold.Value, player.Part<Tracks>().Force.Value) = (17, 4);
        player.Part<LoginDays>().Count += 29;
    }

    private void Befriend(Player player, Player[] others)
    {
        var friends = world.Family<FriendsFamily>();
        foreach (var other in others.Take(Friends))
        {
            friends.Ask(other, new game.AddFriendReq { targetId = player.Id });
            friends.Answer(player, new game.AgreeFriendReq { agreeId = other.Id, isAgree = true });
        }
        foreach (var other in others.Skip(Friends).Take(5))
            friends.Ask(other, new game.AddFriendReq { targetId = player.Id });
        player.Part<Friendships>().Likes += 23;
    }

    private void Fight(Player player, Player[] others, int times)
    {
        for (int i = 0; i < times; i++)
            world.Family<Wages>().Pay(player, Battle(player, others, modes[i % modes.Length]));
    }

    private BattleRecord Battle(Player player, Player[] others, game.GameMode mode)
    {
        var heroes = player.Part<Wardrobe>().Heroes;
        var me = Member(player, heroes.Keys.ElementAt(chance.Next(heroes.Count)));
        int teams = Lineup.TeamsOf(mode);
        int place = 1 + chance.Next(mode == game.GameMode.GANK ? 6 : teams);
        bool hasWon = place == 1;
        me.rank = place;
        me.mvp = hasWon && chance.Next(3) == 0;
        string id = $"trial-{player.Id}-{player.Part<Fights>().Count}";
        int stars = heroes[me.heroId].Stars;
        if (mode == game.GameMode.GANK)
        {
            return new BattleRecord
            {
                BattleId = id, Mode = mode, IsMatch = true, Member = me, Place = place, Verdict = hasWon ? BattleVerdict.Win : BattleVerdict.Defeat,
                Dungeon = new game.GankInfo { member = me, time = 200 + chance.Next(200), rank = place, dateTime = world.Now },
                Pay = BattlePay.ForDungeon(world.Constant, place, me.kill, stars),
            };
        }
        var battle = new game.BattleInfo { time = 240 + chance.Next(300), winId = hasWon ? 1 : 2, mvpId = me.mvp ? player.Id : 0, dateTime = world.Now, team1Diamonds = 90, team2Diamonds = 74 };
        var sides = new[] { battle.team1, battle.team2, battle.team3, battle.team4 };
        var crowd = others.Where(other => other != player).OrderBy(_ => chance.Next()).Take(teams * Battlefields.TeamSize - 1).Prepend(player).ToArray();
        for (int i = 0; i < crowd.Length; i++)
            sides[i / Battlefields.TeamSize].Add(i == 0 ? me : Member(crowd[i], Pick(world.Tables.HeroInfo).Id));
        bool isAbyss = mode == game.GameMode.ABYSMGANK;
        return new BattleRecord
        {
            BattleId = id, Mode = mode, IsMatch = true, Member = me, Team = battle.team1, Battle = battle, Place = isAbyss ? place : 0, Verdict = hasWon ? BattleVerdict.Win : BattleVerdict.Defeat,
            Pay = isAbyss ? BattlePay.ForAbyss(world.Constant, place) : BattlePay.ForTeams(world.Constant, mode == game.GameMode.MOBA, hasWon, stars),
        };
    }

    private game.BattleMember Member(Player player, int hero)
    {
        var card = world.CardOf(player);
        var member = new game.BattleMember
        {
            userId = player.Id, roleName = player.Name, roleIcon = card.Icon, userCountry = card.Country, heroId = hero, heroSkinId = world.Tables.GetHeroInfoById(hero)!.SkinId,
            kill = chance.Next(12), death = chance.Next(9), assist = chance.Next(14), diamond = chance.Next(40), tdamage = chance.Next(9000), heroRank = chance.Next(60),
            score = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{4 + chance.NextDouble() * 6:0.0}"),
        };
        return member;
    }

    /// <summary>They were fought in one moment, but not in the player's memory.</summary>
    private void SpreadBattles(Player player)
    {
        int ago = 0;
        foreach (var battle in player.Part<BattleLog>().Last)
            battle.Row.dateTime = world.Now - (ago += 1800 + chance.Next(40_000));
    }

    private void JoinGuild(Player player, Player[] others)
    {
        var guilds = world.Family<GuildsFamily>();
        if (guilds.IsIn(player))
            return;
        var answer = new game.GuildCreateAck();
        guilds.Found(player, new game.GuildCreateReq { name = $"Moss{player.Id % 10_000}", country = 1, icon = 0 }, answer);
        foreach (var other in others.SkipLast(5))
        {
            guilds.Apply(other, new game.GuildJoinReq { id = answer.id }, new game.GuildJoinAck());
            if (chance.Next(4) > 0)
                guilds.Decide(player, new game.GuildApprovalJoinReq { userId = other.Id, agree = true }, new game.GuildApprovalJoinAck());
        }
        // Other guilds, for the list of the strongest.
        foreach (var other in others.TakeLast(5))
        {
            world.Gains.Give(other, Gains.Gold, world.Constant.CreateGuild);
            guilds.Found(other, new game.GuildCreateReq { name = $"{other.Name}s", country = 1, icon = 0 }, new game.GuildCreateAck());
        }
    }

    private void Write(Player player, Player[] others)
    {
        var letter = new game.MailInfo { mailType = game.MailType.MailType_System, title = "A month on the meadow", content = "Thank you for playing with us. Here is something for the road." };
        letter.atchs.AddRange([new game.IDNum { ID = Gains.Diamond, Num = 30 }, new game.IDNum { ID = Pick(world.Tables.HeroInfo).Id, Num = 1 }]);
        world.Family<MailFamily>().Post(player, letter);
        string[] lines = ["Again tonight?", "gg", "I have found a golem's seal behind the spring, but mind the traps on the way there"];
        for (int i = 0; i < lines.Length; i++)
        {
            var friend = others[i];
            player.Part<Friendships>().Letters.Add(new game.GameTalkNtf
            {
                userId = friend.Id, roleName = friend.Name, roleIcon = friend.Part<Identity>().Icon, chatTime = world.Now - 900 * i, talkChannel = game.TalkChannel.tc_friend, chatText = lines[i],
            });
        }
    }

    private T Pick<T>(List<T> from) => from[chance.Next(from.Count)];
}
