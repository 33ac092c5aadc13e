/*
 * Fills the variables for an overview of the season pass as soon as the state is entered, then
 * finishes. The paid and the free track each go through rewardOverviewSorter, which returns the
 * awards that stay single and, on the side, adds the rest to two sums shared by both runs. So the
 * sums are cleared at the start and stored only after both tracks are through. Ids and counts go
 * out as separate lists in the same order.
 */
namespace ZyQ;

/// <summary>Sums up what the season's pass brings. Heroes and their gear stay single, money and chests are added up over both tracks.</summary>
public class ZyqPassRewardOverview : MachineAction
{
    [Authored, ListOf(VariableKind.Int)] public Variable freeHeroACCIds;
    [Authored, ListOf(VariableKind.Int)] public Variable freeHeroACCCounts;
    [Authored, ListOf(VariableKind.Int)] public Variable payHeroACCIds;
    [Authored, ListOf(VariableKind.Int)] public Variable payHeroACCCounts;
    [Authored, ListOf(VariableKind.Int)] public Variable currencyIds;
    [Authored, ListOf(VariableKind.Int)] public Variable currencyCounts;
    [Authored, ListOf(VariableKind.Int)] public Variable treasureIds;
    [Authored, ListOf(VariableKind.Int)] public Variable treasureCounts;
    [Authored, ListOf(VariableKind.Text)] public Variable passIcons;
    [Authored, ListOf(VariableKind.Int)] public Variable passIds;

    private readonly List<ForcePassAwards> treasureDic = [];
    private readonly List<ForcePassAwards> currencyDic = [];

    public override void Enter()
    {
        treasureDic.Clear();
        currencyDic.Clear();
        var season = Login.Season;
        Store(rewardOverviewSorter(season?.ForcePassPayAwards), payHeroACCIds, payHeroACCCounts);
        Store(rewardOverviewSorter(season?.ForcePassFreeAwards), freeHeroACCIds, freeHeroACCCounts);
        Store(currencyDic, currencyIds, currencyCounts);
        Store(treasureDic, treasureIds, treasureCounts);
        var privileges = DataManager.Constant.ForcePassRes;
        // Both lists come from the same privileges in the same order, so entry i of passIds
        // belongs to entry i of passIcons.
        passIds?.TrySetRaw(privileges.ConvertAll(static privilege => privilege.PrivilegeType));
        passIcons?.TrySetRaw(privileges.ConvertAll(static privilege => privilege.PrivilegeRes));
        Finish();
    }

    /// <summary>Puts money and chests with their like, and gives back the heroes and their gear.</summary>
    private List<ForcePassAwards> rewardOverviewSorter(List<ForcePassAwards> awards)
    {
        var heroAccList = new List<ForcePassAwards>();
        // Without a season the list is null; it then counts as empty, and the variables get empty
        // lists instead of keeping old ones.
        foreach (var award in awards ?? [])
        {
            // An award of a type that no case names is dropped and appears in none of the lists.
            switch (DataManager.GetItemType(award.ID))
            {
                case ItemType.TreasureChest:
                    AddUp(treasureDic, award);
                    break;
                case ItemType.Gold or ItemType.Diamond or ItemType.OriginalCurrency:
                    AddUp(currencyDic, award);
                    break;
                case ItemType.Weapon or ItemType.Skin or ItemType.Hero or ItemType.HeadWear or ItemType.Force:
                    heroAccList.Add(award);
                    break;
            }
        }
        return heroAccList;
    }

    /// <summary>
    /// The sum is an entry of its own, because adding to the award itself would change the counts
    /// in Login.Season with each visit. An id with 100 on the paid track and 50 on the free one
    /// ends as one entry of 150.
    /// </summary>
    private static void AddUp(List<ForcePassAwards> sums, ForcePassAwards award)
    {
        var sum = sums.Find(known => known.ID == award.ID);
        if (sum is null)
            sums.Add(sum = new ForcePassAwards { ID = award.ID });
        sum.Count += award.Count;
    }

    private static void Store(List<ForcePassAwards> awards, Variable ids, Variable counts)
    {
        ids?.TrySetRaw(awards.ConvertAll(static award => award.ID));
        counts?.TrySetRaw(awards.ConvertAll(static award => award.Count));
    }
}
