/*
 * Runs WebRequest against a TcpListener on the loopback address and checks how answers, errors and
 * silence are reported. Each test starts Answer without awaiting it, sends a request to Address,
 * and lets WaitFor poll until the request is done. Answer collects the question in the shared
 * field received, which the form test reads afterwards. A refused address needs no server, as its
 * request is done at once.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

/// <summary>Questions to a web server of the same machine.</summary>
public sealed class WebRequestTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, so Address can be read only after the constructor
    /// has called Start.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);
    private string received = "";

    public WebRequestTests() => server.Start();

    private string Address => $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/list";

    public void Dispose()
    {
        server.Stop();
        // Patience is static and would carry over into later tests.
        WebRequest.Patience = TimeSpan.FromSeconds(15);
    }

    /// <summary>Takes one question and sends these lines.</summary>
    private async Task Answer(string answer, bool holdOn = false)
    {
        using var peer = await server.AcceptTcpClientAsync();
        var stream = peer.GetStream();
        byte[] buffer = new byte[4096];
        // A header ends with an empty line; a POST is read on until its field has come, as the
        // body may arrive in a later packet.
        while (!received.Contains("\r\n\r\n") || received.StartsWith("POST") && !received.Contains("name="))
            received += Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        await stream.WriteAsync(Encoding.UTF8.GetBytes(answer.Replace("\n", "\r\n")));
        // Holding the connection open leaves the client waiting for bytes that were promised and
        // do not come.
        while (holdOn && await stream.ReadAsync(buffer) > 0)
        {
        }
    }

    private static void WaitFor(WebRequest request)
    {
        for (int i = 0; i < 1000 && !request.Done; i++)
            Thread.Sleep(5);
        Assert.True(request.Done);
    }

    [Theory]
    [InlineData("HTTP/1.1 200 OK\nContent-Length: 6\n\nheroes", 200, null, "heroes")]
    [InlineData("HTTP/1.1 404 Not Found\nContent-Length: 4\n\ngone", 404, "404 Not Found", "gone")]
    [InlineData("HTTP/1.1 200 OK\nContent-Length: 60\n\ncut", 0, "*", "")]
    [InlineData("no server at all\n\n", 0, "*", "")]
    [InlineData("HTTP/1.1 302 Found\nLocation: file:///etc/hostname\nContent-Length: 0\n\n", 0, "*", "")]
    public void An_answer_is_told_as_it_came(string answer, int status, string? error, string text)
    {
        _ = Answer(answer);
        using var request = WebRequest.Get(Address);
        WaitFor(request);
        Assert.Equal(status, request.Status);
        Assert.Equal(text, request.Text);
        if (error == "*")
            Assert.True(request.IsNetworkError);
        else
            Assert.Equal(error, request.Error);
    }

    [Fact]
    public void A_form_arrives_with_its_fields_in_order()
    {
        _ = Answer("HTTP/1.1 200 OK\nContent-Length: 2\n\nok");
        using var request = WebRequest.Post(Address, [new("name", "Ärger & Co"), new("name2", "=")]);
        WaitFor(request);
        // The text goes out as UTF-8: Ä becomes C3 84, a space becomes a plus, and & and = are
        // escaped so that they do not split fields.
        Assert.EndsWith("\r\n\r\nname=%C3%84rger+%26+Co&name2=%3D", received);
        Assert.Equal("ok", request.Text);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    public void A_silent_server_is_not_waited_for_for_ever(float limit)
    {
        // With limit 0 the Patience of 0.2 seconds must end the request. With limit 0.2 Patience
        // is 15 seconds, longer than the roughly five that WaitFor allows, so only the limit can
        // end it in time.
        WebRequest.Patience = TimeSpan.FromSeconds(limit > 0 ? 15 : 0.2);
        _ = Answer("HTTP/1.1 200 OK\nContent-Length: 60\n\npart", holdOn: true);
        using var request = WebRequest.Post(Address, [new("name", "")], limit);
        WaitFor(request);
        Assert.True(request.IsNetworkError);
    }

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("heroes")]
    [InlineData("")]
    public void Other_addresses_are_refused(string url)
    {
        using var request = WebRequest.Get(url);
        Assert.True(request is { Done: true, IsNetworkError: true });
    }
}
