/*
 * Checks ServerTime with time moved by hand. The test class is the INetOwner itself: it counts the
 * pings that go out and receives the measured delay in Ping, while the tests play the ack. Pass
 * moves the host's time and the wall clock together and then lets PingReq look at them.
 * GameServerSeconds is static and one test replaces it, so Dispose puts the usual source back.
 */
using Protocol;
using ZyQ;

namespace Game.Tests.Net;

public sealed class ServerTimeTests : IDisposable, INetOwner
{
    private readonly HeadlessHost host = new();
    private readonly FixedClock clock = new();
    private readonly ServerTime time;
    private int pings;

    public ServerTimeTests()
    {
        clock.Now = new DateTime(2026, 1, 15, 12, 0, 0, DateTimeKind.Utc);
        Clock.Wall = clock;
        time = new ServerTime(this);
    }

    public double Ping { get; set; }

    public void Dispose()
    {
        App.Reset();
        ServerTime.GameServerSeconds = () => Login.GameServerSeconds;
    }

    void INetOwner.PingServer() => pings++;

    void INetOwner.OnGamePingAck(IMessage message) => time.OnPingAck();

    void INetOwner.OnBattlePingAck(IMessage message) => time.OnPingAck();

    private void Pass(double seconds)
    {
        host.Advance(seconds);
        clock.Now = clock.Now.AddSeconds(seconds);
        time.PingReq();
    }

    [Fact]
    public void The_servers_clock_goes_on_with_ours()
    {
        time.Init(1000);
        Assert.Equal(1000, time.Now);
        clock.Now = clock.Now.AddSeconds(2.5);
        // 2.5 seconds on, the fraction is cut: 1000 becomes 1002, and 50 as the start gives 52.
        Assert.Equal(1002, time.Now);
        Assert.Equal(52, time.ServerSeconds(50));
    }

    [Fact]
    public void Pings_go_out_every_three_seconds_and_count_460_at_most()
    {
        time.Init(0);
        Pass(2.9);
        Assert.Equal(0, pings);
        Pass(0.2);
        Assert.Equal(1, pings);
        Pass(0.12);
        time.OnPingAck();
        Assert.Equal(120, Ping, 3);

        // The answer takes 500 ms here, which is entered as 460.
        Pass(3);
        Pass(0.5);
        time.OnPingAck();
        Assert.Equal(460, Ping);

        Ping = 0;
        Pass(3);
        Assert.Equal(3, pings);
        // No ack came for three seconds: this call enters 460 and sends nothing, and the next one
        // pings again.
        Pass(3);
        Assert.Equal(460, Ping);
        Assert.Equal(3, pings);
        Pass(0.01);
        Assert.Equal(4, pings);
        time.Unint();
        Pass(10);
        Assert.Equal(4, pings);
    }

    [Theory]
    [InlineData("Europe/London", "2026-01-15 23:59:30")]
    [InlineData("Europe/London", "2026-07-15 23:59:30")]
    [InlineData("America/New_York", "2026-01-15 23:59:30")]
    [InlineData("America/New_York", "2026-07-15 23:59:30")]
    [InlineData("Asia/Shanghai", "2026-07-15 23:59:30")]
    public void The_calendar_follows_the_players_zone_all_year(string zone, string local)
    {
        clock.Place = TimeZoneInfo.FindSystemTimeZoneById(zone);
        var at = DateTime.Parse(local);
        var utc = TimeZoneInfo.ConvertTimeToUtc(at, clock.Place);
        int seconds = (int)(utc - DateTime.UnixEpoch).TotalSeconds;
        time.Init(seconds);

        Assert.Equal(at, time.Date(seconds, 0));
        Assert.Equal(seconds, Common.GetTimeStamp(at));
        Assert.Equal(at, Common.GetDateTimeSeconds(seconds));
        Assert.Equal(30, time.NowToTomorrowZeroSeconds);
        Assert.Equal(0, time.NowToTomorrowZeroMinutes);
        // Back by 13 hours and 34 minutes, to 10:25:30. The next full hour is 34:30 minutes ahead,
        // or 2070 seconds, and the current one began 25:30 ago, or -1530.
        time.Init(seconds - 13 * 3600 - 34 * 60);
        Assert.Equal(2070, time.NextHourSeconds(1));
        Assert.Equal(-1530, time.NextHourSeconds(0));

        // A start equal to the server's time already counts as open.
        ServerTime.GameServerSeconds = () => seconds;
        Assert.True(time.IsOPen(local));
        Assert.False(time.IsOPen("2026-12-31 00:00:00"));
    }

    [Fact]
    public void Without_a_server_only_what_has_no_start_is_open()
    {
        Assert.True(time.IsOPen(""));
        Assert.False(time.IsOPen("2000-01-01 00:00:00"));
    }
}
