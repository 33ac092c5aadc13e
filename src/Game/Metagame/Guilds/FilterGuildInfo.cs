namespace ZyQ;

/// <summary>Lists the guilds that a search found, and numbers them in that order.</summary>
public class FilterGuildInfo : MachineAction
{
    /// <summary>Leaves out guilds that are full.</summary>
    [Authored] public Param<bool> isFilterFullMember = new();

    /// <summary>Those come first whose members play as well as this player.</summary>
    [Authored] public Param<bool> isFilterFitMe = new();

    [Authored, ListOf(VariableKind.Text)] public Variable guildInfos;

    private readonly List<GuildInfo> guildInfoList = [];

    public override void Enter()
    {
        guildInfoList.Clear();
        foreach (var guild in DataManager.GameData.GuildInfo)
        {
            if (!isFilterFullMember.Value || guild.MemberCount < DataManager.Constant.MaxGuildPlayer)
                guildInfoList.Add(guild);
        }
        if (isFilterFitMe.Value)
            SortByFit(guildInfoList, Login.userData.seasonRankSumStar);
        for (int i = 0; i < guildInfoList.Count; i++)
            guildInfoList[i].GuildRank = i + 1;
        guildInfos?.TrySetRaw(guildInfoList.ConvertAll(static guild => guild.GuildID));
        Finish();
    }

    /// <summary>Guilds without members have no average, and keep their places.</summary>
    private static void SortByFit(List<GuildInfo> guilds, int stars)
    {
        var peopled = guilds.FindAll(static guild => guild.MemberCount > 0);
        StableSort.Sort(peopled, (a, b) => Gap(a, stars).CompareTo(Gap(b, stars)));
        int next = 0;
        for (int i = 0; i < guilds.Count; i++)
        {
            if (guilds[i].MemberCount > 0)
                guilds[i] = peopled[next++];
        }
    }

    private static int Gap(GuildInfo guild, int stars) => Math.Abs(guild.HonorStar / guild.MemberCount - stars);
}
