using System.Runtime.CompilerServices;

/// <summary>
/// Hides the settings of the shell from tests and the programs that they start: a chosen data folder would hold what earlier runs have saved. Keeps the
/// log off the terminal, where the errors that tests provoke on purpose would bury a real failure.
/// </summary>
static class CleanEnvironment
{
    [ModuleInitializer]
    internal static void Prepare()
    {
        foreach (string name in Environment.GetEnvironmentVariables().Keys)
            if (name.StartsWith("QX4_", StringComparison.Ordinal))
                Environment.SetEnvironmentVariable(name, null);
        Console.SetOut(TextWriter.Null);
    }
}
