using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>What a player owns, as his client and the server have it.</summary>
internal static class Ledger
{
    private static GameData Data => DataManager.GameData;

    /// <summary>All in which the two disagree.</summary>
    public static List<string> Differences(Server.Player account)
    {
        var found = new List<string>();
        var purse = account.Part<Server.Purse>();
        Hold("money", [purse.Gold, purse.Diamond, purse.Ruby, purse.Original, purse.Honour, purse.Tickets], [Login.gold, Login.diamond, Login.ruby, Login.userData.originalCurrency, Login.honorIntegral, Login.admissionTicket]);
        Hold("level", [purse.Level, purse.Experience], [Login.level, Login.userData.amountExp]);
        var wardrobe = account.Part<Wardrobe>();
        Hold("heroes", wardrobe.Heroes.Select(static hero => (hero.Key, hero.Value.Cards, hero.Value.Quality, hero.Value.Stars)), Data.Hero.Select(static hero => (hero.HeroId, hero.HaveCardCount, hero.Quality, hero.Stars)));
        Hold("weapons", wardrobe.Weapons.Select(static weapon => (weapon.Key, weapon.Value.Cards)), Data.Weapon.Select(static weapon => (weapon.Id, weapon.HaveCardCount)));
        Hold("looks", wardrobe.Skins, Data.Skin.Select(static skin => skin.SkinId));
        Hold("head wear", wardrobe.HeadWears, Data.HeadWear.Select(static wear => wear.Id));
        Hold("bag", account.Part<Bag>().Slots.Select(static slot => (slot.Item, slot.Count)), Data.Item.Select(static item => (item.itemId, item.count)));
        var pass = account.Part<PassState>();
        Hold("pass", [(pass.Points, pass.HasGold)], [(Login.forceinfo.curForcePass, Login.IsHaveForcePass)]);
        Hold("pass awards", pass.Free.Concat(pass.Gold), Login.forceinfo.freelist.Concat(Login.forceinfo.goldList));
        var tracks = account.Part<Tracks>();
        for (int track = 0; track < RewardTracks.Count; track++)
        {
            var steps = RewardTracks.StepsOf(Data, track, Login.userData.seasonId);
            Hold($"track {track}", [steps.Count(step => step.Score <= tracks[track].Value) - tracks[track].Claimed], [GameManager.Ins.GetAccumulateRewardCount(track)]);
        }
        var taken = account.Part<ActivityLog>().Taken;
        Hold("activities", Data.ActivityRewardConfig.Where(row => taken.Contains(row.Id)).Select(static row => row.Id), Data.ActivityRewardConfig.Where(static row => row.Rewarded).Select(static row => row.Id));
        return found;

        void Hold<T>(string what, IEnumerable<T> server, IEnumerable<T> client)
        {
            var (theirs, ours) = (string.Join(' ', server.Order()), string.Join(' ', client.Order()));
            if (theirs != ours)
                found.Add($"{what}: the server has {theirs}, the client {ours}");
        }
    }
}
