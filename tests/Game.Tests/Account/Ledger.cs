using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>What a player owns, as his client and the server have it.</summary>
internal static class Ledger
{
    private static GameData Data => DataManager.GameData;

    /// <summary>Fails where the two disagree.</summary>
    public static void Compare(OwnServer own)
    {
        var purse = own.Account.Part<Server.Purse>();
        Assert.Equal((purse.Gold, purse.Diamond, purse.Ruby, purse.Original, purse.Honour), (Login.gold, Login.diamond, Login.ruby, Login.userData.originalCurrency, Login.honorIntegral));
        Assert.Equal((purse.Level, purse.Experience, purse.Tickets), (Login.level, Login.userData.amountExp, Login.admissionTicket));
        var wardrobe = own.Account.Part<Wardrobe>();
        Assert.Equal(wardrobe.Heroes.Select(static hero => (hero.Key, hero.Value.Cards, hero.Value.Quality, hero.Value.Stars)).Order(), Data.Hero.Select(static hero => (hero.HeroId, hero.HaveCardCount, hero.Quality, hero.Stars)).Order());
        Assert.Equal(wardrobe.Weapons.Select(static weapon => (weapon.Key, weapon.Value.Cards)).Order(), Data.Weapon.Select(static weapon => (weapon.Id, weapon.HaveCardCount)).Order());
        Assert.Equal(wardrobe.Skins.Order(), Data.Skin.Select(static skin => skin.SkinId).Order());
        Assert.Equal(wardrobe.HeadWears.Order(), Data.HeadWear.Select(static wear => wear.Id).Order());
        Assert.Equal(own.Account.Part<Bag>().Slots.Select(static slot => (slot.Item, slot.Count)).Order(), Data.Item.Select(static item => (item.itemId, item.count)).Order());
        var pass = own.Account.Part<PassState>();
        Assert.Equal((pass.Points, pass.HasGold), (Login.forceinfo.curForcePass, Login.IsHaveForcePass));
        Assert.Equal(pass.Free.Concat(pass.Gold), Login.forceinfo.freelist.Concat(Login.forceinfo.goldList));
        var tracks = own.Account.Part<Tracks>();
        for (int track = 0; track < RewardTracks.Count; track++)
        {
            var steps = RewardTracks.StepsOf(Data, track, Login.userData.seasonId);
            Assert.Equal((track, steps.Count(step => step.Score <= tracks[track].Value) - tracks[track].Claimed), (track, own.Root.GetAccumulateRewardCount(track)));
        }
        foreach (var row in Data.ActivityRewardConfig)
            Assert.Equal(own.Account.Part<ActivityLog>().Taken.Contains(row.Id), row.Rewarded);
    }
}
