using ZyQ;

namespace Server;

/// <summary>What anybody may read about a player. Families with more to tell take part by <see cref="IOnUserLog"/>.</summary>
internal sealed class PlayerCardFamily(World world) : IFamily
{
    public void Register(Requests on)
    {
        on.Answer<game.UserLogReq, game.UserLogAck>(Describe);
        // Nobody earns honours yet: there is nothing to remember.
        on.Answer<game.PresentHonorReq>(static (_, _) => game.ErrorCode.ec_none);
    }

    private game.ErrorCode Describe(Player asker, game.UserLogReq request, game.UserLogAck answer)
    {
        // A client that gets no card at all can't show one.
        answer.ulog = new game.UserLog { userId = request.userId };
        if (world.Players.Find(request.userId) is not { } player)
            return game.ErrorCode.ec_norole;
        var card = world.CardOf(player);
        var log = answer.ulog;
        (log.roleName, log.roleIcon, log.iconFrame, log.chatBubble) = (card.Name, card.Icon, card.IconFrame, card.ChatBubble);
        (log.level, log.country, log.seasonScore, log.haveGoldForce) = (card.Level, card.Country, card.SeasonScore, card.HasGoldPass);
        (log.guildId, log.guildName, log.guildPosition) = (card.GuildId, card.GuildName, card.GuildPosition);
        var wardrobe = player.Part<Wardrobe>();
        (log.heroCount, log.skinCount, log.weaponCount) = (wardrobe.Heroes.Count, wardrobe.Skins.Count, wardrobe.Weapons.Count);
        (log.headWearCount, log.forceCount) = (wardrobe.HeadWears.Count, wardrobe.Forces.Count);
        log.friend = asker.Part<Friendships>().Friends.Contains(player.Id);
        log.kingHeros.AddRange(wardrobe.Heroes.Where(hero => IsAtTheTop(hero.Value.Stars)).Select(static hero => hero.Key));
        foreach (var family in world.All<IOnUserLog>())
            family.Describe(asker, player, log);
        return game.ErrorCode.ec_none;
    }

    /// <summary>In the highest rank, which has no end.</summary>
    private bool IsAtTheTop(int stars) => HeroRank.Of(world.Tables, stars).Row?.Rank == world.Tables.HeroRankConfig.Count;
}
