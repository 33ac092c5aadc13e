using ZyQ;

namespace Server;

/// <summary>What the members of a guild have done, and what they are proud of.</summary>
internal sealed partial class GuildsFamily
{
    /// <summary>Tells the guild what a member has won or improved. How rare each kind has to be, <c>GuildInformationLevel</c> says.</summary>
    public void Boast(Player player, ActionId deed, int rank, string about)
    {
        if (Of(player) is { } guild && world.Constant.GuildInformationLevel.Exists(told => told.InfType == (int)deed && rank >= (int)told.Rank))
            Note(guild, player, deed, about);
    }

    private void Note(Guild guild, Player player, ActionId deed, string about = "")
    {
        guild.Log.Add(new game.GuildLog { userInfo = Faces.Base(world.CardOf(player)), action = (int)deed, actionData = about, actionTime = world.Now });
        if (guild.Log.Count > Math.Max(20, world.Constant.MaxGuildLog))
            guild.Log.RemoveAt(0);
    }

    /// <summary>The client drops the oldest line, so that one comes twice.</summary>
    private game.ErrorCode TellLog(Player player, game.GuildLogReq request, game.GuildLogAck answer)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        answer.logs.AddRange(guild.Log);
        answer.logs.AddRange(guild.Log.Take(1).Select(static oldest => new game.GuildLog { userInfo = oldest.userInfo, action = oldest.action, actionData = oldest.actionData, actionTime = oldest.actionTime - 1 }));
        return game.ErrorCode.ec_none;
    }
}
