namespace ZyQ;

/// <summary>Fills the table HeroTemp with the heroes that can be chosen: owned ones, and those that the bag has a trial card of.</summary>
public class InitHeroTemp : MachineAction
{
    /// <summary>A hero's id and this make the id of his trial card.</summary>
    private const int TrialCards = 15000000;

    /// <summary>Only empties it.</summary>
    [Authored] public bool isClear;

    public override void Enter()
    {
        var data = DataManager.GameData;
        data.ClearHeroTemp();
        if (!isClear)
        {
            foreach (var hero in DataManager.EnableSelectHeros)
            {
                if (Offer(data, hero) is { } offered)
                    data.Add(offered);
            }
            StableSort.Sort(data.HeroTemp, static (a, b) => a.HeroId.CompareTo(b.HeroId));
        }
        Finish();
    }

    private static HeroTemp Offer(GameData data, HeroInfo hero)
    {
        if (data.GetHeroByHeroId(hero.Id) is { } owned)
        {
            var weapon = data.GetWeaponInfoById(owned.DefWeaponId);
            if (weapon is null)
                Log.Error($"武器 ID {owned.DefWeaponId} 不存在！");
            return new HeroTemp { HeroId = owned.HeroId, PresentSkinId = owned.DefSkinId, PresentWeaponId = weapon?.Id ?? 0 };
        }
        int card = hero.Id + TrialCards;
        return data.GetItemInfoById(card) is not null && data.GetItemByitemId(card) is not null
            ? new HeroTemp { HeroId = hero.Id, PresentSkinId = hero.SkinId }
            : null;
    }
}
