/*
 * Checks what happens to heroes, weapons and items when they are upgraded, worn, lent, opened and
 * sold, both in the answers to Anna's client and in the state on the server. Each test starts with
 * a fresh server that Anna has just joined. Give puts goods straight into her account and takes
 * the gain notice this causes, so that the next one a test takes belongs to its own request. Use
 * turns an item id into a bag slot, because requests name slots.
 */
using Server;

namespace Game.Tests.Servers;

/// <summary>Heroes, what they wear, and what lies in the bag.</summary>
public sealed class HeroesTests : IDisposable
{
    private const int Torvin = 11000001;
    private const int Cindra = 11000003;
    private const int Maul = 13000102;
    private const int WoodenChest = 24000011;
    private const int GoldenChest = 24000012;

    private readonly TestServer server = new();
    private readonly TestPlayer anna;

    public HeroesTests() => anna = server.Join("Anna");

    /// <summary>
    /// Looked up on each use, so a check sees the heroes as the server has them at that moment.
    /// </summary>
    private Wardrobe Wardrobe => server.World.Players.Find(anna.Id).Part<Wardrobe>();

    public void Dispose() => server.Dispose();

    [Fact]
    public void AnUpgradeTakesCardsAndGoldOnce()
    {
        // Cards are checked before gold: with neither, the answer is about cards, and with two
        // cards added it is about gold.
        Assert.Equal(game.ErrorCode.ec_heronum_notenough, Upgrade());
        Give(Torvin, 2);
        Assert.Equal(game.ErrorCode.ec_gold, Upgrade());
        Give(Gains.Gold, 250);
        Assert.Equal(game.ErrorCode.ec_none, Upgrade());
        Assert.Contains(anna.Take<game.GainDataNtf>().gds, static gain => gain is { dt: game.DataType.GOLD, dtInt: -200 });
        Assert.Equal((2, 1), (Wardrobe.Heroes[Torvin].Quality, Wardrobe.Heroes[Torvin].Cards));
        Assert.Equal(game.ErrorCode.ec_nohero, anna.Ask<game.HeroUpgradeQualityAck>(new game.HeroUpgradeQualityReq { HeroId = Cindra }).ec);

        game.ErrorCode Upgrade() => anna.Ask<game.HeroUpgradeQualityAck>(new game.HeroUpgradeQualityReq { HeroId = Torvin }).ec;
    }

    [Fact]
    public void AHeroWearsWhatIsHisAndThePlayers()
    {
        var request = new game.ChangeWeaponReq { heroId = Torvin, weaponId = Maul };
        Assert.Equal(game.ErrorCode.ec_noweapon, anna.Ask<game.ChangeWeaponAck>(request).ec);
        Give(Maul, 1);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.ChangeWeaponAck>(request).ec);
        var worn = anna.Take<game.GainDataNtf>().gds.Single().hdef;
        Assert.Equal((Maul, Wardrobe.Heroes[Torvin].Skin), (worn.weaponId, worn.skinId));
        // The weapon is hers by now, so this refusal depends on which hero is to wear it.
        request.heroId = 11000002;
        Assert.Equal(game.ErrorCode.ec_noweapon, anna.Ask<game.ChangeWeaponAck>(request).ec);
    }

    [Fact]
    public void AVisitorFightsForThreeDaysAndStaysWhenHeIsBought()
    {
        // Nothing is given first, so this relies on what a new player starts with.
        Assert.Equal(game.ErrorCode.ec_none, Use(24000033));
        var heroes = anna.Take<game.HeroInfoNtf>().heros;
        Assert.True(heroes.Single(static hero => hero.heroId == Cindra).expireTime > 0);
        // He sits in a room when his time is over, and goes home at midnight.
        anna.Ask<game.SelectHeroAck>(new game.SelectHeroReq { heroId = Cindra });
        long room = anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_match, gameMode = game.GameMode.MOBA }).roomId;
        server.Date = server.Date.AddDays(3).AddMinutes(1);
        // Three days and a minute on, his time is over, which keeps her from getting ready. After
        // one more day he is gone from the wardrobe, and Torvin has his place in the room.
        Assert.Equal(game.ErrorCode.ec_hero_expiretime, anna.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true }).ec);
        server.Date = server.Date.AddDays(1);
        anna.Listen();
        Assert.DoesNotContain(Cindra, Wardrobe.Heroes.Keys);
        Assert.Equal(Torvin, server.Join("Bert").Ask<game.RoomJoinAck>(new game.RoomJoinReq { roomId = room }).members[0].heroId);

        Give(24000033, 1);
        Use(24000033);
        Give(Cindra, 1);
        // Until is zero for a hero who stays for good. Once Cindra is owned like that, another
        // visit is refused.
        Assert.Equal(0, Wardrobe.Heroes[Cindra].Until);
        Give(24000033, 1);
        Assert.Equal(game.ErrorCode.ec_heroexist, Use(24000033));
    }

    [Fact]
    public void AChestAndWhatWasInItComeAsOneNotice()
    {
        Give(WoodenChest, 2);
        Assert.Equal(game.ErrorCode.ec_none, Use(WoodenChest));
        var gains = anna.Take<game.GainDataNtf>().gds;
        Assert.Equal((2, -1), (gains.Count, gains[0].it.count));

        int slot = SlotOf(WoodenChest);
        // Two chests were given and one was opened, so selling two must fail, while selling the
        // last one brings 20 gold.
        Assert.Equal(game.ErrorCode.ec_itemcount, anna.Ask<game.SellItemAck>(new game.SellItemReq { uuid = slot, count = 2 }).ec);
        int gold = server.World.Players.Find(anna.Id).Part<Purse>().Gold;
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.SellItemAck>(new game.SellItemReq { uuid = slot, count = 1 }).ec);
        Assert.Equal(gold + 20, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
        // No item has the slot's number as its id, so SlotOf hands the number back unchanged and
        // the emptied slot itself is asked for.
        Assert.Equal(game.ErrorCode.ec_noitem, Use(slot));
    }

    /// <summary>Clients show money, items and what is new by themselves.</summary>
    [Fact]
    public void CardsFromAChestAreShownToo()
    {
        int shown = 0;
        for (int i = 0; i < 60; i++)
        {
            // Whoever asks faster than a hand can is sent away.
            server.Run(1);
            // Copied before the chest is opened: a hero won for the first time is among the keys
            // afterwards and would pass for a known one.
            int[] known = [.. Wardrobe.Heroes.Keys];
            Give(GoldenChest, 1);
            Use(GoldenChest);
            if (anna.Take<game.GainDataNtf>().gds.Find(gain => gain.dt == game.DataType.HERO && known.Contains(gain.idnum.ID)) is not { idnum: var cards })
                continue;
            var box = anna.Take<game.TreasureBoxNtf>();
            Assert.Equal((GoldenChest, cards.ID, cards.Num), (box.boxId, box.items.Single().ID, box.items.Single().Num));
            shown++;
        }
        // Rounds without cards for a known hero are skipped, so without this line the test would
        // pass even if all 60 were.
        Assert.True(shown > 0);
    }

    private game.ErrorCode Use(int item) => anna.Ask<game.UseItemAck>(new game.UseItemReq { uuid = SlotOf(item) }).ec;

    private int SlotOf(int item) => server.World.Players.Find(anna.Id).Part<Bag>().Slots.Find(slot => slot.Item == item)?.Slot ?? item;

    private void Give(int id, int count)
    {
        server.World.DoAndTell(() => server.World.Gains.Give(server.World.Players.Find(anna.Id), id, count), "test");
        anna.Take<game.GainDataNtf>();
    }
}
