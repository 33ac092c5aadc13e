using System.Diagnostics;
using Game.Tests.Account;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Platform;

public sealed class ScriptTests : IDisposable
{
    private readonly TestBattle battle = new();
    private LuaEnvironment lua = new(patience: 0.3);

    public void Dispose()
    {
        lua.Dispose();
        battle.Dispose();
    }

    private object Result(string body, params object[] arguments)
    {
        using var function = lua.RunAlone($"function f(...) local a, b, c = ...; {body} end", "test", "f");
        return function.Call(arguments);
    }

    [Fact]
    public void Values_keep_their_kind_on_the_way()
    {
        Assert.Equal(7L, Result("return a + 2", 5));
        Assert.Equal(2.5, Result("return a", 2.5f));
        Assert.Equal("aå", Result("return a .. 'å'", "a"));
        Assert.Equal(6L, Result("return a[1] + a[2] + #b", new[] { 1, 2 }, new[] { "x", "y", "z" }));
        Assert.Equal([3L, 4L], ((ScriptTable)Result("return {3, 4}")).ToArray());
        Assert.Same(battle.Root, Result("return a", battle.Root));
        Assert.Null(Result("return"));
    }

    [Fact]
    public void Each_run_stands_alone_and_reads_the_globals()
    {
        lua.Run("shared = 3", "one");
        lua.RunAlone("mine = 5; shared = 4", "two").Dispose();
        Assert.Equal(3L, lua.GetGlobal("shared"));
        Assert.Null(lua.GetGlobal("mine"));
        Assert.Equal(3L, Result("return shared"));
        // A global of that name isn't the script's own.
        lua.Run("function known() end", "three");
        Assert.Null(lua.RunAlone("", "four", "known"));
    }

    [Fact]
    public void Scripts_reach_what_is_marked()
    {
        Assert.Equal(9L, Result("a:SetLuaUserDataInt('key', 9); return a:GetLuaUserDataInt('key')", battle.Root));
        Assert.Equal([3, 4], (int[])battle.Root.GetLuaUserDataInts(Stored("Login.SetLuaUserData('list', {3, 4})", "list")));
        Assert.Equal("Wren", Result("a.RoleName = 'Wren'; return a.RoleName", battle.Root));
        // Stored straight from a script it is a long.
        Assert.Equal(0, battle.Root.GetLuaUserDataInt(Stored("Login.SetLuaUserData('raw', 1)", "raw")));
    }

    [Theory]
    [InlineData("a:Reset()")]
    [InlineData("a:GetType()")]
    [InlineData("return GameManager.RunServerScript('x', 'y')")]
    [InlineData("a.SetLuaUserDataInt('key', 1)")]
    [InlineData("a:SetLuaUserDataInt('key', 'many')")]
    [InlineData("GameManager.Lua = nil")]
    [InlineData("return io.open('/etc/passwd')")]
    [InlineData("return os.execute('true')")]
    [InlineData("return load('return 1')()")]
    [InlineData("return require('nothing')")]
    [InlineData("getmetatable(a).__index = nil")]
    [InlineData("setmetatable({}, { __gc = function() end })")]
    public void Nothing_else_can_be_reached(string body) => Assert.Throws<ScriptException>(() => Result(body, battle.Root));

    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("coroutine.wrap(function() while true do end end)()")]
    [InlineData("local f; f = function() return pcall(f) end; while true do f() end")]
    [InlineData("while true do xpcall(error, function() while true do end end) end")]
    [InlineData("local s = 'x'; while true do s = s .. s end")]
    [InlineData("local t = {}; while true do t[#t + 1] = { #t } end")]
    [InlineData("local t = {}; while true do pcall(function() t[#t + 1] = ('x'):rep(900000) end) end")]
    [InlineData("return ('x'):rep(1 << 40)")]
    [InlineData("table.move({}, 1, 1 << 29, 2, {})")]
    [InlineData("table.insert(setmetatable({}, { __len = function() return 1 << 29 end }), 1, 1)")]
    [InlineData("return table.concat(setmetatable({}, { __index = getmetatable, __metatable = '' }), '', 1, 1 << 29)")]
    [InlineData("local t <close> = setmetatable({}, { __close = function() while true do end end }); while true do end")]
    [InlineData("local c = coroutine.create(function() local t <close> = setmetatable({}, { __close = function() while true do end end }); coroutine.yield() end); coroutine.resume(c); coroutine.close(c); while true do end")]
    [InlineData("local f; f = function() return f() + 1 end; f()")]
    [InlineData("error(setmetatable({}, { __tostring = function() while true do end end }))")]
    [InlineData("table.insert(Sparse, 1, 1)")] // a list whose end is made up
    [InlineData("return (''):rep(1 << 31)")]
    [InlineData("return ('a'):rep(3000):find(('.-'):rep(3) .. 'b')")]
    [InlineData("local t = {}; for i = 1, 200000 do t[i] = i end; while true do table.sort(t, rawequal) end")]
    [InlineData("return LuaValueHelpers.ToIntArray(Sparse)")]
    [InlineData("local t, s = {}, ('x'):rep(1000000); for i = 1, 1000 do t[i] = s end; return LuaValueHelpers.ToStringArray(t)")]
    [InlineData("local a, b = ('a'):rep(24), ('b'):rep(9000); LuaMessage.Req('late', function() (b .. a .. b):gsub(a:gsub('a', 'a?') .. a .. 'c', '') end); LuaMessage.ReCallLua('late')")]
    public void A_script_without_an_end_is_stopped_and_the_next_one_runs(string body)
    {
        // Such a table says that it has 2^29 entries.
        string sparse = "{ " + string.Concat(Enumerable.Range(0, 30).Select(static i => $"[1 << {i}] = 1, ")) + "}";
        long began = Stopwatch.GetTimestamp();
        Assert.Throws<ScriptException>(() => Result(body.Replace("Sparse", sparse, StringComparison.Ordinal)));
        // It takes one or two; on a crowded machine ten were seen.
        Assert.InRange(Stopwatch.GetElapsedTime(began).TotalSeconds, 0, 30);
        if (lua.IsLost)
            lua = new LuaEnvironment(patience: 0.3);
        Assert.Equal(3L, Result("local n = 0; for i = 1, 300000 do n = n + i % 2 end; return 3"));
    }

    /// <summary>Every script of the content at least compiles, and those that the server calls do their work.</summary>
    [Fact]
    public void The_games_own_scripts_run()
    {
        using var server = new GameServerSide();
        foreach (string greeting in new[] { "Welcome", "Greeting" })
        {
            Login.buttomSystemMessage.Clear();
            server.Tell(new game.LuaCallNtf { callname = greeting, param = "100%s Wren" });
            Assert.Contains("100%s Wren", Assert.Single(Login.buttomSystemMessage));
        }
        server.Tell(new game.LuaCallNtf { callname = "Offer", param = "12" });
        Assert.Equal(12, server.Root.GetLuaUserDataInt("Offer"));
        server.Tell(new game.LuaCallNtf { callname = "../Offer", param = "13" });
        Assert.Equal(12, server.Root.GetLuaUserDataInt("Offer"));
    }

    /// <summary>Without a screen in between; the function is called later, when its script is long over.</summary>
    [Fact]
    public void A_script_asks_the_server_by_itself()
    {
        using var server = new GameServerSide();
        GameManager.Lua().RunAlone("LuaMessage.SendMessage('Offer', 'today', 'Offer', function(told) Login.SetLuaUserData('told', told) end, 5)", "test").Dispose();
        Assert.Equal("today", server.Read<game.LuaCallReq>().param);
        server.Tell(new game.LuaCallAck { callname = "Offer", param = "12" });
        server.Tell(new game.LuaCallAck { callname = "Offer", param = "13" });
        Assert.Equal("12", server.Root.GetLuaUserDataString("told"));
    }

    [Fact]
    public void Scripts_lend_heroes_and_gear()
    {
        using var server = new GameServerSide();
        var hero = DataManager.GameData.HeroInfo[^1];
        GameManager.Lua().RunAlone($"Login.AddLimitHero({hero.Id}) Login.AddLimitSkin({hero.SkinId}) Login.AddLimitWeapon({hero.WeaponID})", "test").Dispose();
        Assert.True(hero.IsLimitFree && DataManager.GameData.GetSkinInfoById(hero.SkinId).IsLimitFree && DataManager.GameData.GetWeaponInfoById(hero.WeaponID).IsLimitFree);
    }

    [Fact]
    public void Members_of_enumerations_are_found_by_name_and_number()
    {
        Assert.Equal(LuaNetReq.TIMEDOUT, LuaValueHelpers.ToEnum("TIMEDOUT", typeof(LuaNetReq)));
        Assert.Equal(LuaNetReq.TIMEDOUT, Result("return LuaValueHelpers.ToEnum(4, a)", LuaNetReq.NONE));
        Assert.Null(LuaValueHelpers.ToEnum("TIMEDOUT", 4));
    }

    private string Stored(string body, string key)
    {
        Result(body);
        return key;
    }
}
