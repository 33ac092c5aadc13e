namespace Server;

internal sealed class BagFamily(World world) : IFamily
{
    public void Register(Requests on) => on.Login<game.BagInfoNtf>(List);

    private void List(Player player, game.BagInfoNtf notice)
    {
        foreach (var slot in player.Part<Bag>().Slots)
        {
            // A kind that the tables have lost waits in the bag until they know it again.
            if (world.Tables._ItemInfoById.ContainsKey(slot.Item))
                notice.items.Add(new game.Item { uuid = slot.Slot, itemId = slot.Item, count = slot.Count, dateTime = slot.Since });
        }
    }
}
