namespace ZyQ;

/// <summary>Lists all heroes of the game, and sorts them for all who read them.</summary>
public class FilterHeroInfo : MachineAction
{
    /// <summary>A role's text; 0 for all roles.</summary>
    [Authored] public Param<int> filterPosition = new();

    /// <summary>Only those that the player owns. The counts tell of the others, too.</summary>
    [Authored] public Param<bool> filterNoHas = new();

    /// <summary>Leaves out those that only treasures bring.</summary>
    [Authored] public Param<bool> filterSmokeHero = new();

    /// <summary>1 by stars, 2 by quality, else by id; those that the player owns come before the others.</summary>
    [Authored] public Param<int> filterSort = new();

    [Authored, ListOf(VariableKind.Int)] public Variable heroIds;
    [Authored] public Param<int> ownedHeroCount = new();
    [Authored] public Param<int> allHeroCount = new();

    /// <summary>Only those that are offered at all.</summary>
    [Authored] public Param<bool> showEnableSaleHeros = true;

    public override void Enter()
    {
        var heroes = DataManager.GameData.HeroInfo;
        StableSort.Sort(heroes, Order(filterSort.Value));
        var kept = heroes.FindAll(IsListed);
        allHeroCount.Value = kept.Count;
        var owned = kept.FindAll(static hero => hero.IsHaveHero);
        ownedHeroCount.Value = owned.Count;
        heroIds?.TrySetRaw((filterNoHas.Value ? owned : kept).ConvertAll(static hero => hero.Id));
        Finish();
    }

    private bool IsListed(HeroInfo hero) =>
        (hero.EnableSale || !showEnableSaleHeros.Value) &&
        !(filterSmokeHero.Value && Login.GetProductDataByItemIdAndShopType(hero.Id, (int)ProductTypeOfShop.Hero)?.BuyGenre is BuyGenre.GoldTreasure or BuyGenre.ForceTreasure) &&
        FilterHero.HasPosition(hero, filterPosition.Value);

    private static Comparison<HeroInfo> Order(int sort) => sort switch
    {
        1 => static (a, b) => (-a.Stars, !a.IsHaveHero, !a.IsLimitFree, a.Id).CompareTo((-b.Stars, !b.IsHaveHero, !b.IsLimitFree, b.Id)),
        2 => static (a, b) => (!a.IsHaveHero, -a.Quality, -a.HaveCardCount, !a.IsLimitFree, a.Id).CompareTo((!b.IsHaveHero, -b.Quality, -b.HaveCardCount, !b.IsLimitFree, b.Id)),
        _ => static (a, b) => (!a.IsHaveHero, !a.IsLimitFree, a.Id).CompareTo((!b.IsHaveHero, !b.IsLimitFree, b.Id)),
    };
}
