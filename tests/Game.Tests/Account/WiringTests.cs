using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>Nothing that the server says unasked may go unheard, and nothing that screens ask for.</summary>
public sealed class WiringTests
{
    /// <summary>Names of the protocol that the game server keeps to itself.</summary>
    private static readonly string[] unsaid =
    [
        "game.SingleMatchNtf", "game.LobbyChangeSkinNtf", "game.LobbyChangeWeaponNtf", "game.ActivityChangeNtf",
        "game.BindInviterNtf", "game.InviterInfoNtf", "game.InviterBindRefusedNtf",
    ];

    [Fact]
    public void Every_notice_of_the_protocol_is_heard()
    {
        var routes = new GameProtocHandler();
        routes.Init();
        var said = MessageIds.All.Select(static id => id.Name).Where(static name => name.EndsWith("Ntf", StringComparison.Ordinal)).Except(unsaid);
        Assert.All(said, name => Assert.True(routes.Knows(name), name));
    }
}
