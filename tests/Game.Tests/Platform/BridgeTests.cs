using System.Text.Json.Nodes;
using Game.Tests.Account;
using ZyQ;

namespace Game.Tests.Platform;

public sealed class BridgeTests : IDisposable
{
    private readonly GameServerSide server = new();
    private readonly Phone phone = new();

    public BridgeTests()
    {
        HostActivity.Current = phone;
        PublisherSettings.Current = new PublisherSettings();
    }

    public void Dispose()
    {
        HostActivity.Current = new DesktopActivity();
        PublisherSettings.Current = null;
        server.Dispose();
    }

    [Fact]
    public void Another_account_overseas_signs_in_twice()
    {
        phone.Channel = "310001";
        var publisher = new SceneObject("TolvaneSDK").Add<TolvaneSDK>();
        server.Host.Run(1.5);
        Assert.True(publisher.isTolvaneInitFinish && publisher.eventReport && publisher.IsMainLandMainBagAND());

        publisher.LoginCallBack(Answer("A"));
        publisher.LoginCallBack(Answer("B"));
        Assert.True(publisher.overseasGoogleSwitchFalg);
        publisher.LoginCallBack(Answer("B"));
        Assert.False(publisher.overseasGoogleSwitchFalg);
        publisher.LoginCallBack("""{"status":"0","userId":"C"}""");
        publisher.LoginCallBack("nonsense");
        Assert.Equal("B", publisher.userId);
    }

    [Fact]
    public void An_event_is_counted_once_for_each_role()
    {
        phone.Channel = "410001";
        var publisher = new SceneObject("TolvaneSDK").Add<TolvaneSDK>();
        server.Host.Run(1.5);
        server.Root.loginServerID = Random.Shared.Next(1_000_000, int.MaxValue);
        publisher.SendEventReport(EventNameEnum.Event10);
        publisher.SendEventReport(EventNameEnum.Event10);
        Assert.Single(phone.Calls, "EventReport");
        server.Root.loginServerID--;
        publisher.SendEventReport(EventNameEnum.Event10);
        Assert.Equal(2, phone.Calls.Count(static call => call == "EventReport"));
    }

    [Fact]
    public void A_watched_advert_is_confirmed_by_its_own_order_only()
    {
        var adverts = new SceneObject("Adverts").Add<RewardVideoBridge>();
        Login.userData.iOrder = "7";
        Login.userData.adIdGold = 5;
        adverts.TolvaneLoadVideo(1);
        adverts.OnVideoAdDismissed("6");
        adverts.TolvaneLoadVideo(1);
        adverts.OnVideoAdDismissed("7");
        Assert.Equal(5, server.Read<game.AdvertReceiptReq>().adId);
        Assert.Equal(1, Login.intercept.Keys.Count(static kind => kind == "game.AdvertReceiptReq"));
    }

    [Fact]
    public void After_an_advert_there_is_music_for_those_who_want_it()
    {
        GameScene.BuildScreens();
        var adverts = new SceneObject("Adverts").Add<RewardVideoBridge>();
        foreach (float volume in new[] { 0.5f, 0, 0.2f })
        {
            Settings.Set(Setting.Music, volume);
            adverts.TolvaneLoadVideo(1);
            Assert.False(server.Root.GetCurBGMSettings());
            adverts.OnVideoAdClose("");
            Assert.Equal(volume > 0, server.Root.GetCurBGMSettings());
        }
    }

    [Fact]
    public void A_guest_is_the_same_tomorrow()
    {
        string folder = System.IO.Directory.CreateTempSubdirectory().FullName;
        string before = Folders.Writable;
        Folders.Writable = folder;
        try
        {
            var bridge = new SceneObject("Social").Add<SocialSdkBridge>();
            bridge.ClearLoginInfo();
            bridge.SocialSdkLogin(800);
            string first = bridge.userId;
            Assert.Equal(32, first.Length);
            Assert.Equal("", bridge.token);
            bridge.userId = "";
            Assert.True(bridge.CheckIsLogin());
            Assert.Equal(first, bridge.userId);
            // A social account that its platform no longer knows is forgotten.
            Prefs.SetInt("UserData:PlayType", 10);
            Assert.False(bridge.CheckIsLogin());
            Assert.Equal(0, bridge.PrefsLoginType);
        }
        finally
        {
            Folders.Writable = before;
            System.IO.Directory.Delete(folder, true);
        }
    }

    private static string Answer(string user) => new JsonObject { ["status"] = "1", ["userId"] = user, ["channelNo"] = "310001" }.ToJsonString();

    private sealed class Phone : HostActivity
    {
        public string Channel = "110001";
        public List<string> Calls { get; } = new();

        public override void Post(string method, params object[] args) => Calls.Add(method);

        public override T Query<T>(string method, params object[] args) =>
            (T)(object)(method == "GetDefValue" ? new JsonObject { ["channelNo"] = Channel }.ToJsonString() : "{}");
    }
}
