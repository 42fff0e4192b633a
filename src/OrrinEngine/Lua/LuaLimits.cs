namespace OrrinEngine;

/// <summary>What a script from outside may use up in one call. Such scripts run only where the setting "lua.outside" allows them.</summary>
/// <param name="Instructions">Lua instructions; some ten million take a tenth of a second.</param>
/// <param name="Bytes">Memory of the whole environment.</param>
public sealed record LuaLimits(long Instructions = 10_000_000, long Bytes = 64 << 20)
{
    public static bool AreOutsideScriptsAllowed => Settings.Flag("lua.outside");

    internal static void Demand()
    {
        if (!AreOutsideScriptsAllowed) throw new InvalidOperationException("Scripts from outside are switched off. The setting \"lua.outside\" allows them.");
    }
}
