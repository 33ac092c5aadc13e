using System.Globalization;

namespace Server;

/// <summary>
/// What the client's own scripts ask for and are told. The name in a message is that of the script that takes it, so a patch can bring
/// both a new script and its question.
/// </summary>
internal sealed class ScriptFamily(World world) : IFamily, IPresence
{
    /// <summary>Seconds between a player's creation and his first login, at most.</summary>
    private const int NewFor = 30;

    public void Register(Requests on) => on.Answer<game.LuaCallReq, game.LuaCallAck>((_, request, answer) =>
    {
        answer.callname = request.callname;
        answer.param = request.callname == "Offer" ? PickOfTheDay().ToString(CultureInfo.InvariantCulture) : "";
        return game.ErrorCode.ec_none;
    });

    public void Enter(Player player)
    {
        bool isNew = world.Now - player.Part<Identity>().Created < NewFor;
        world.SendAll([player], new game.LuaCallNtf { callname = isNew ? "Welcome" : "Greeting", param = player.Name });
    }

    public void Leave(Player player)
    {
    }

    /// <summary>The same one for everybody, until midnight.</summary>
    private int PickOfTheDay()
    {
        var goods = world.Tables.ShopMallConfig;
        return goods.Count == 0 ? 0 : goods[world.Today.DayNumber % goods.Count].Id;
    }
}
