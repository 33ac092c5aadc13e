namespace ZyQ;

/// <summary>Prizes for several tasks of the day. The server lists those that were taken behind the tasks, each by a number that no task has.</summary>
public static class DayPrizes
{
    private const int FirstListed = 1000000;

    public static int ListedAs(QuestProgressInfo prize) => FirstListed + prize.Id;
}
