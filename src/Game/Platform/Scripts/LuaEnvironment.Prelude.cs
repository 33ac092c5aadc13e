namespace ZyQ;

public partial class LuaEnvironment
{
    /// <summary>
    /// What scripts find, and what they don't. Everything here holds on to the functions that it uses: scripts may overwrite any global.
    /// </summary>
    private const string Prelude = """
        local host = ...
        local overdue, write, module = host.overdue, host.write, host.module
        local get, set, call = host.get, host.set, host.call
        local error, pcall, select, tostring, type, rawget = error, pcall, select, tostring, type, rawget
        local sethook, create, resume = debug.sethook, coroutine.create, coroutine.resume
        local concat, setmeta = table.concat, setmetatable
        local main, late = coroutine.running(), false

        -- The end of scripts that have none. Hooks belong to one coroutine, and a loop around pcall would go on after the first error.
        local function stop() error("the script runs too long", 0) end
        local function watch()
            if late or overdue() then
                late = true
                sethook(main, stop, "", 1)
                sethook(stop, "", 1)
                stop()
            end
        end
        function coroutine.create(f)
            local made = create(f)
            sethook(made, late and stop or watch, "", late and 1 or 1000)
            return made
        end
        local function pass(good, ...)
            if good then return ... end
            error((...), 0)
        end
        function coroutine.wrap(f)
            local made = coroutine.create(f)
            return function(...) return pass(resume(made, ...)) end
        end

        -- Hooks sleep in error handlers and finalisers, so neither is left to scripts.
        function xpcall(f, handler, ...)
            local function judge(good, ...)
                if good then return true, ... end
                return false, handler((...))
            end
            return judge(pcall(f, ...))
        end
        function setmetatable(t, meta)
            if type(meta) == "table" and rawget(meta, "__gc") ~= nil then error("__gc is not for scripts", 2) end
            return setmeta(t, meta)
        end
        getmetatable("").__metatable = "locked"

        function print(...)
            local parts = {}
            for i = 1, select("#", ...) do parts[i] = tostring((select(i, ...))) end
            write(concat(parts, "\t"))
        end

        local modules = {}
        function require(name)
            if modules[name] == nil then
                local made = pass(module(name))(name)
                modules[name] = made == nil and true or made
            end
            return modules[name]
        end

        -- Objects of the game: fields and methods by name. A method is made once for all objects.
        local methods = {}
        function host.object.__index(self, name)
            local good, value, isMethod = get(self, name)
            if not good then error(value, 2) end
            if not isMethod then return value end
            local method = methods[name]
            if not method then
                method = function(self, ...) return pass(call(self, name, ...)) end
                methods[name] = method
            end
            return method
        end
        function host.object.__newindex(self, name, value) pass(set(self, name, value)) end
        host.object.__metatable = "locked"

        -- Classes of the game: functions by name, called without an object.
        for name, class in pairs(host.classes) do
            local known = {}
            _G[name] = setmeta({}, {
                __index = function(_, member)
                    local good, value, isMethod = get(class, member)
                    if not good then error(value, 2) end
                    if not isMethod then return value end
                    local f = known[member]
                    if not f then
                        f = function(...) return pass(call(class, member, ...)) end
                        known[member] = f
                    end
                    return f
                end,
                __newindex = function() error(name .. " can't be changed", 2) end,
                __metatable = "locked",
            })
        end

        load, loadfile, dofile, collectgarbage, debug = nil, nil, nil, nil, nil
        sethook(watch, "", 1000)
        return sethook, watch, function() late = false end
        """;
}
