using System.Globalization;

namespace OrrinEngine;

/// <summary>Finds syntax errors without running the script.</summary>
static class LuaSyntax
{
    const string Name = "script";

    public static void Check(AssetFile file)
    {
        using var env = new LuaEnv();
        try
        {
            env.Compile(file.ReadBytes(), Name);
        }
        catch (LuaException error)
        {
            // "script:12: unexpected symbol near 'end'"
            var parts = error.Message.Split(':', 3);
            file.Report(int.Parse(parts[1], CultureInfo.InvariantCulture), parts[2].Trim());
        }
    }
}
