using ZyQ;

namespace Game.Tests.Account;

/// <summary>Heroes, gear and bag between the client and the real server.</summary>
public sealed class CollectionTests : IDisposable
{
    private const int Torvin = 11000001;
    private const int Cindra = 11000003;
    private const int Maul = 13000102;
    private const int WinterBear = 12000102;
    private const int Crown = 14000101;
    private const int GoodyBag = 24000014;
    private const int Gift = 24000015;

    private readonly OwnServer own = new();

    private static Hero Hero => DataManager.GameData.GetHeroByHeroId(Torvin);

    public void Dispose() => own.Dispose();

    [Fact]
    public void What_a_player_has_won_shows_in_his_next_battle_and_is_there_tomorrow()
    {
        Give((Server.Gains.Gold, 450), (Torvin, 1), (Maul, 1), (WinterBear, 1), (Crown, 1));
        own.Do(ZyQUIEvent.HeroUpgradeQuality, Torvin, 10);
        own.Do(ZyQUIEvent.ChangeWeapon, Torvin, Maul, 10);
        own.Do(ZyQUIEvent.ChangeSkin, WinterBear, Torvin, 10);
        own.Do(ZyQUIEvent.ChangeHeadWear, Crown, Torvin, 10);
        Assert.Equal((2, 0, 4, 250), (Hero.Quality, Hero.HaveCardCount, Hero.NeedSimilar, Login.gold));
        Assert.Equal(2, DataManager.GameData.GetHeroInfoById(Torvin).Quality);

        own.Server.Restart();
        own.Until(static () => Login.gameServerNet is null);
        own.Server.Date = own.Server.Date.AddDays(1);
        own.LogIn();
        Assert.Equal((2, Maul, WinterBear, Crown), (Hero.Quality, Hero.DefWeaponId, Hero.DefSkinId, Hero.DefHeadWearId));

        own.Do(ZyQUIEvent.SingleMatch, Torvin, game.GameMode.MOBA, 10);
        own.Until(() => Match.GetMatchInfo(own.Id) is not null);
        var seen = Match.GetMatchInfo(own.Id);
        Assert.Equal((2, Maul, WinterBear, Crown), (seen.heroQuality, seen.weaponId, seen.skinId, seen.headWearId));
    }

    [Fact]
    public void A_bag_that_is_opened_shows_what_was_in_it_and_is_gone()
    {
        Give((GoodyBag, 1));
        var item = DataManager.GameData.GetItemByitemId(GoodyBag);
        own.Do(ZyQUIEvent.UseItem, item.uuid, ItemType.GoodyBag, 10);
        Assert.Null(DataManager.GameData.GetItemByuuid(item.uuid));
        Assert.False(Login.isUseGoodyBag);
    }

    [Fact]
    public void What_was_in_a_gift_is_shown()
    {
        Give((Gift, 1));
        own.Do(ZyQUIEvent.UseItem, DataManager.GameData.GetItemByitemId(Gift).uuid, ItemType.RandomGift, 10);
        var shown = Assert.Single(DataManager.GameData.CommonReward);
        var find = Assert.Single(shown.RewardItems);
        Assert.Equal((CommonRewardType.TreasureBox, Gift), (shown.Type, shown.TreasureBoxId));
        Assert.Contains(DataManager.GameData.GetItemInfoById(Gift).MeltingOutcomeItem, chance => chance.ItemID == find.ID && find.Count >= chance.MIN && find.Count <= chance.MAX);
    }

    [Fact]
    public void A_visitor_can_be_played_and_one_who_is_gained_stays()
    {
        var card = DataManager.GameData.GetItemByitemId(24000033);
        own.Do(ZyQUIEvent.UseItem, card.uuid, ItemType.HeroTicket, 10);
        var guest = DataManager.GameData.GetHeroByHeroId(Cindra);
        Assert.False(guest.IsBuy);
        Give((Cindra, 1));
        Assert.True(guest.IsBuy);
        Assert.Equal((true, 1), (DataManager.GameData.GetHeroInfoById(Cindra).IsHaveHero, guest.Quality));
    }

    [Fact]
    public void Whoever_had_chosen_a_visitor_stands_there_with_one_of_his_own_when_he_has_gone()
    {
        own.Do(ZyQUIEvent.UseItem, DataManager.GameData.GetItemByitemId(24000033).uuid, ItemType.HeroTicket, 10);
        (Choices.Opponent, Choices.Hero) = (Opponent.Players, DataManager.GameData.GetHeroInfoById(Cindra));
        own.Server.Date = own.Server.Date.AddDays(3).AddMinutes(1);
        own.Do(ZyQUIEvent.SingleMatch, Cindra, game.GameMode.MOBA, 10);
        own.Settle();
        Assert.True(Choices.CanPlay(Choices.Hero));
    }

    [Fact]
    public void Records_rankings_and_the_own_card_agree_with_the_account()
    {
        own.Do(ZyQUIEvent.GetPlayerData, own.Id, 10);
        Assert.Equal(("Anna", 3), (DataManager.GameData.PlayerData[0].RoleName, DataManager.GameData.PlayerData[0].HeroCount));
        own.Do(ZyQUIEvent.GetFightHeroLog, own.Id, 10);
        Assert.Equal(3, DataManager.GameData.CommonHeroRank.Count);
        own.Do(ZyQUIEvent.RankTopN, game.RankType.RANKTYPE_GLOBAL, 0, 0, 10, 1);
        Assert.Equal((1, own.Id, true), (Login.playerRanking, DataManager.GameData.RankingRank.Single().UserId, Login.endOfRequest));
        own.Do(ZyQUIEvent.Rename, "Annabel", 10);
        Assert.Equal(("Annabel", 1), (Login.roleName, Login.renameTimes));
        own.Do(ZyQUIEvent.SetIcon, game.UserIconType.UIT_Icon, 101, 10);
        Assert.Equal(101, Login.roleIcon);
    }

    private void Give(params (int Id, int Count)[] goods) => own.Happen(player =>
    {
        foreach (var (id, count) in goods)
            own.Server.World.Gains.Give(player, id, count);
    });
}
