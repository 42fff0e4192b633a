namespace OrrinEngine.Tests.Lua;

public sealed class LuaWatchdogTests : IDisposable
{
    readonly LuaEnv env = new();

    public void Dispose() => env.Dispose();

    [Theory]
    [InlineData("local t = {}\nwhile true do t[#t + 1] = { {}, {} } end", 60, "page.Main:2: the script took more than 50 MB of memory")]
    [InlineData("coroutine.wrap(function()\nwhile true do end end)()", 0.3f, "page.Main:2: the script ran for 0.3 seconds without an end")]
    [InlineData("while true do pcall(function()\nwhile true do end end) end", 0.3f, "page.Main:")]
    [InlineData("while true do pcall(coroutine.wrap(function() while true do end end)) end", 0.3f, "page.Main:1: the script ran")]
    public void EndlessScriptsAreEnded(string script, float seconds, string message)
    {
        (LuaWatchdog.HangSeconds, LuaWatchdog.MostMegabytes) = (seconds, 50);
        try
        {
            Assert.StartsWith(message, Assert.Throws<LuaException>(() => env.Run(script, "page.Main")).Message);
            LuaWatchdog.HangSeconds = 60; // a busy machine takes its time for these
            env.Run("for i = 1, 3e6 do end coroutine.wrap(function() for i = 1, 3e6 do end end)()");
            LuaWatchdog.HangSeconds = seconds;
            env.Set("wait", () => Thread.Sleep(500));
            env.Run("wait() for i = 1, 1e5 do end");
        }
        finally
        {
            (LuaWatchdog.HangSeconds, LuaWatchdog.MostMegabytes) = (5, 512);
        }
    }

    [Fact]
    public void AScriptThatHangsAgainAndAgainIsNotWaitedFor()
    {
        try
        {
            foreach (var seconds in (float[])[0.2f, 0.2f, 30])
            {
                LuaWatchdog.HangSeconds = seconds;
                Assert.Contains("0.2 seconds", Assert.Throws<LuaException>(() => env.Run("while true do end")).Message);
            }
        }
        finally
        {
            LuaWatchdog.HangSeconds = 5;
        }
    }
}
