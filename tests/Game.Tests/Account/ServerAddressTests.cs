/*
 * Checks that ServerAddress reads a name with or without a port, refuses ports outside 1 to 65535,
 * and writes an address back as it was.
 */
using Protocol;

namespace Game.Tests.Account;

public sealed class ServerAddressTests
{
    [Theory]
    [InlineData("den", "den", 7)]
    [InlineData("192.168.0.4:1200", "192.168.0.4", 1200)]
    [InlineData("fe80::1", "fe80::1", 7)]
    [InlineData("[fe80::1]:1200", "fe80::1", 1200)]
    [InlineData("den:0", null, 0)]
    [InlineData("den:65536", null, 0)]
    [InlineData("den:", null, 0)]
    [InlineData("", null, 0)]
    [InlineData("my den", null, 0)]
    public void An_address_is_read_as_people_write_it(string text, string name, int port)
    {
        bool isAddress = ServerAddress.TryRead(text, 7, out string readName, out int readPort);
        Assert.Equal(name is not null, isAddress);
        if (!isAddress)
            return;
        Assert.Equal((name, port), (readName, readPort));
        // Port 7 is the default and is left out; brackets stand only where an IPv6 address has a
        // port.
        Assert.Equal(text, ServerAddress.Write(name, port, 7));
    }
}
