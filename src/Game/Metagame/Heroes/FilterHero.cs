namespace ZyQ;

/// <summary>Lists the player's heroes, and sorts them for all who read them.</summary>
public class FilterHero : MachineAction
{
    /// <summary>A role's text; 0 for all roles.</summary>
    [Authored] public Param<int> filterPosition = new();

    /// <summary>1 by stars, 2 by quality, else by id.</summary>
    [Authored] public Param<int> filterSort = new();

    [Authored, ListOf(VariableKind.Int)] public Variable heroIds;

    /// <summary>Of one role those that can be played, of all roles all that there are.</summary>
    [Authored] public Param<int> allHeroCount = new();

    public override void Enter()
    {
        var heroes = DataManager.GameData.Hero;
        StableSort.Sort(heroes, Order(filterSort.Value));
        var listed = new List<int>();
        foreach (var hero in heroes)
        {
            if ((hero.IsBuy || hero.IsLimitFree) && HasPosition(DataManager.GameData.GetHeroInfoById(hero.HeroId), filterPosition.Value))
                listed.Add(hero.HeroId);
        }
        allHeroCount.Value = filterPosition.Value == 0 ? heroes.Count : listed.Count;
        heroIds?.TrySetRaw(listed);
        Finish();
    }

    internal static bool HasPosition(HeroInfo hero, int position) => position == 0 || hero is not null && hero.HeroPosition.Contains(position);

    private static Comparison<Hero> Order(int sort) => sort switch
    {
        1 => static (a, b) => (-a.Stars, a.HeroId).CompareTo((-b.Stars, b.HeroId)),
        2 => static (a, b) => (-a.Quality, -a.HaveCardCount, !a.IsBuy, a.HeroId).CompareTo((-b.Quality, -b.HaveCardCount, !b.IsBuy, b.HeroId)),
        _ => static (a, b) => (!a.IsBuy, a.HeroId).CompareTo((!b.IsBuy, b.HeroId)),
    };
}
