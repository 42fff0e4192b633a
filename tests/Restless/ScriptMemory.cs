using Zarn;

namespace Restless;

/// <summary>
/// Measures what scripts hold. It leaves out what has been added while modules were loaded: these stay, and players open pages for the first time all
/// evening.
/// </summary>
sealed class ScriptMemory
{
    const string Read = """
        collectgarbage()
        local modules = 0
        for _ in pairs(package.loaded) do modules = modules + 1 end
        return collectgarbage('count'), modules
        """;

    double held;
    double kilobytes; // at the last measurement, like the next one
    double modules;

    /// <returns>Kilobytes.</returns>
    public double Measure()
    {
        var env = LunoEnvManager.Inst.Env;
        GC.Collect();
        GC.WaitForPendingFinalizers();
        env.Tick(); // frees the script objects that only dead C# objects held
        var found = env.Run(Read);
        var (kilobytesNow, modulesNow) = (Convert.ToDouble(found[0]), Convert.ToDouble(found[1]));
        if (modules == 0 || modules == modulesNow) held += kilobytesNow - kilobytes;
        (kilobytes, modules) = (kilobytesNow, modulesNow);
        return held;
    }
}
