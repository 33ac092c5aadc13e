using ZyQ;

namespace Server;

/// <summary>Cards that double what matches bring: the next victories, or all of them for some days.</summary>
[Stored("bonuses")]
internal sealed class Bonuses
{
    private const int SecondsOfDay = 86400;

    public int GoldBattles { get; set; }
    public int GoldUntil { get; set; }
    public int ExperienceBattles { get; set; }
    public int ExperienceUntil { get; set; }

    public void Add(bool isGold, StateAddition card, int now)
    {
        int battles = card.StateType == StateType.Added_Field ? card.ReachRequest : 0;
        int seconds = card.StateType == StateType.Added_Time ? card.ReachRequest * SecondsOfDay : 0;
        if (isGold)
            (GoldBattles, GoldUntil) = (GoldBattles + battles, Later(GoldUntil, seconds, now));
        else
            (ExperienceBattles, ExperienceUntil) = (ExperienceBattles + battles, Later(ExperienceUntil, seconds, now));
    }

    /// <summary>By how much a match counts. A victory leaves one less to be doubled.</summary>
    public (int Gold, int Experience) Use(int now, bool hasWon)
    {
        int gold = hasWon && GoldBattles > 0 || GoldUntil > now ? 2 : 1;
        int experience = hasWon && ExperienceBattles > 0 || ExperienceUntil > now ? 2 : 1;
        if (!hasWon)
            return (gold, experience);
        GoldBattles = Math.Max(0, GoldBattles - 1);
        ExperienceBattles = Math.Max(0, ExperienceBattles - 1);
        return (gold, experience);
    }

    private static int Later(int end, int seconds, int now) => seconds == 0 ? end : Math.Max(end, now) + seconds;
}

internal sealed class BonusFamily : IFamily
{
    public void Register(Requests on) => on.Login<game.UserInfoNtf>(static (player, notice) =>
    {
        var bonuses = player.Part<Bonuses>();
        (notice.coinAddedField, notice.coinAddedTimeFinishTicks) = (bonuses.GoldBattles, bonuses.GoldUntil);
        (notice.expAddedField, notice.expAddedTimeFinishTicks) = (bonuses.ExperienceBattles, bonuses.ExperienceUntil);
    });
}
