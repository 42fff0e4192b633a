/*
 * Sets up a new Lua state and serves module loading and stepwise coroutines afterwards. The
 * constructor calls OpenLibraries, which opens the libraries and runs the Prelude with three C#
 * stubs as arguments; the seven values it returns go into registry slots. BeginCall, PushObject,
 * ReadField and others depend on those slots, so no script can run before they are filled.
 * OfferClasses then adds the global CS. Later, require reaches LoadModule through its stub, and
 * StartSteps wraps a function with the Prelude's step maker.
 */
using System.Text;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Opens the standard libraries and sandboxes them.</summary>
public sealed unsafe partial class LuaEnv
{
    /// <summary>
    /// Removes everything that reaches files, processes or the debug interface, points <c>require</c> at our loaders,
    /// and returns the helper functions and tables that C# keeps in the registry.
    /// </summary>
    const string Prelude = """
        local load_module, enter, leave = ...
        local traceback, type, tostring, error, pcall, select = debug.traceback, type, tostring, error, pcall, select
        local create, resume, close, status = coroutine.create, coroutine.resume, coroutine.close, coroutine.status
        local sub, gmatch = string.sub, string.gmatch

        os = { time = os.time, clock = os.clock, date = os.date, difftime = os.difftime }
        debug, dofile, loadfile, string.dump = nil
        package.searchers = { package.searchers[1], load_module }
        package.loadlib, package.searchpath, package.path, package.cpath, package.config = nil
        package.loaded.os, package.loaded.debug = os, nil

        -- An aborted script's message ends in byte 3. This adds the script's line and changes the marker to byte 4.
        local function locate(e, trace)
            if type(e) ~= 'string' or sub(e, -1) ~= '\3' then return e end
            for place in gmatch(trace, '\n\t([^\n%[]-:%d+:)') do
                if sub(place, 1, 8) ~= 'prelude:' then return place .. ' \4' end
            end
            return '\4'
        end

        local compile = load
        function load(text, name, _, ...) return compile(text, name, 't', ...) end

        -- C# tracks the running coroutines, because the watchdog must set its hook on each of them.
        local function left(...) leave() return ... end
        function coroutine.resume(co, ...) enter(co) return left(resume(co, ...)) end
        local function unwrap(co, ok, ...)
            if ok then return ... end
            local e = locate((...), traceback(co))
            close(co)
            error(e, 0)
        end
        function coroutine.wrap(f)
            local co = create(f)
            return function(...) return unwrap(co, coroutine.resume(co, ...)) end
        end

        local again = coroutine.resume
        return function(e)
                if type(e) ~= 'string' then
                    local ok, text = pcall(tostring, e)
                    e = ok and text or type(e)
                end
                local trace = traceback('', 2)
                return locate(e, trace) .. trace
            end,
            { __close = function(e) error(e[1], 0) end },
            setmetatable({}, { __mode = 'v' }),
            {},
            function(t, key) return t[key] end,
            function(t, key, value) t[key] = value end,
            function(f)
                local co = create(f)
                return function()
                    local ok, value = again(co)
                    if not ok then error(value, 0) end
                    return status(co) ~= 'dead', value
                end
            end
        """;

    /// <summary>
    /// The Prelude still needs debug and the full os while it runs: it takes traceback from debug,
    /// then removes that table and keeps four functions of os.
    /// </summary>
    static readonly string[] libraries = ["_G", "package", "coroutine", "table", "string", "math", "utf8", "os", "debug"];

    /// <summary>
    /// Stub numbers are static and shared by all environments, so each lambda captures nothing and
    /// finds its environment from the Lua state at call time.
    /// </summary>
    static readonly int loadModule = LuaStubs.Add(static L => Of(L).LoadModule(L));
    static readonly int enterCoroutine = LuaStubs.Add(static L => Of(L).EnterCoroutine(lua_tothread(L, 1)));
    static readonly int leaveCoroutine = LuaStubs.Add(static L => Of(L).LeaveCoroutine());

    /// <summary>
    /// These fields hold registry slots, not values: push one with lua_rawgeti before use.
    /// BeginCall pushes this one beneath the function, as the message handler.
    /// </summary>
    int errorHandler;
    /// <summary>
    /// The metatable that Fail gives its table; its __close raises the message stored at index 1.
    /// </summary>
    int raiser;
    int knownObjects; // object index → userdata, weak values
    int functionIds; // function → id
    /// <summary>
    /// Plain Lua functions for t[key] and its assignment, so that a metamethod's error is caught by
    /// the protected call around them.
    /// </summary>
    int readField;
    int writeField;
    /// <summary>
    /// Turns a function into a closure that resumes it once per call and returns whether it can go
    /// on, then the value.
    /// </summary>
    int makeSteps;

    /// <summary>
    /// Pushes a C closure whose only upvalue is the stub number.
    /// </summary>
    internal static void PushStub(nint L, int stub)
    {
        lua_pushinteger(L, stub);
        lua_pushcclosure(L, callEntry, 1);
    }

    /// <summary>
    /// Must run before anything that uses the registry slots, and leaves the stack empty.
    /// </summary>
    void OpenLibraries()
    {
        var L = main;
        foreach (var name in libraries)
        {
            // Lua expects a C string, hence the added zero byte. The library named _G is the one
            // whose opener is called luaopen_base.
            fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
                luaL_requiref(L, text, Symbol("luaopen_" + (name == "_G" ? "base" : name)), 1);
            // luaL_requiref leaves the module on the stack.
            Pop(L);
        }

        // Load leaves the compiled chunk on the stack, and the stubs pushed next become its
        // load_module, enter and leave, in that order.
        Load(L, Encoding.UTF8.GetBytes(Prelude), "prelude");
        PushStub(L, loadModule);
        PushStub(L, enterCoroutine);
        PushStub(L, leaveCoroutine);
        // No message handler is given, since the Prelude is what creates it.
        if (lua_pcallk(L, 3, 7, 0, 0, 0) != 0) throw new LuaException(LuaRead.String(L, -1)!);
        // luaL_ref pops the top value, so the slots are filled in the reverse order of the
        // Prelude's return list. A value added there needs its line here at the mirrored position,
        // and a higher result count above.
        makeSteps = luaL_ref(L, Registry);
        writeField = luaL_ref(L, Registry);
        readField = luaL_ref(L, Registry);
        functionIds = luaL_ref(L, Registry);
        knownObjects = luaL_ref(L, Registry);
        raiser = luaL_ref(L, Registry);
        errorHandler = luaL_ref(L, Registry);
    }

    void OfferClasses()
    {
        var L = main;
        lua_rawgeti(L, Registry, GlobalsIndex);
        PushNamespace(L, "");
        SetField(L, "CS");
        Pop(L);
    }

    /// <summary>The searcher of <c>require</c>: asks the loaders for a module's source and compiles it. Lua then runs it.</summary>
    int LoadModule(nint L)
    {
        // Loaders are asked in the order they were added, and the first that returns a source
        // wins.
        var name = LuaRead.String(L, 1)!;
        foreach (var loader in loaders)
        {
            if (loader(name) is not { } text) continue;
            // Records the members this source names, which Prepare uses to choose what to compile;
            // modules loaded after Prepare don't count for it.
            NoteMemberNames(text);
            Load(L, text, name);
            PushText(L, name);
            // The two results are the compiled chunk and the extra value that require passes to
            // it.
            return 2;
        }

        // A string instead of a function tells require to try on, and becomes part of its error if
        // no searcher succeeds.
        PushText(L, $"no module '{name}'");
        return 1;
    }

    /// <summary>Runs a function as a coroutine, a step at a time.</summary>
    internal LuaSteps StartSteps(LuaFunction function)
    {
        var L = Enter();
        var start = BeginCall(L);
        lua_rawgeti(L, Registry, makeSteps);
        function.Push(L);
        Call(L, start, 1, 1);
        // Holding the closure gives it a registry slot, so it outlives the stack cut below, which
        // also removes the error handler.
        var step = HoldFunction(L, -1);
        lua_settop(L, start - 1);
        return new LuaSteps(step);
    }
}
