using Nexo;

namespace Zarn;

/// <summary>The <c>--check-content</c> command: the engine's checks together with the game's own.</summary>
public static class GameContentCheck
{
    /// <summary>Prints each mistake with its file and line. The exit code is 1 when there is any.</summary>
    public static int Run()
    {
        var mistakes = ContentCheck.FindAll(
            NeededAssets.Keys,
            CfgDataCheck.Check,
            FlightTuningCheck.Check,
            LocalRoomServer.CheckTable,
            new TextFileCheck().Check,
            TextKeyCheck.Check,
            new AccountTextCheck().Check,
            new BindingPathCheck().Check,
            ScriptNameCheck.Check,
            AssetNameCheck.Check,
            new UnknownNameCheck().Check,
            new EventNameCheck().Check,
            new ServerMethodCheck().Check,
            PilotListCheck.Check,
            ModeListCheck.Check);
        mistakes.AddRange(TextKeyCheck.CheckSources());
        mistakes.AddRange(PublicApiCheck.CheckSources());

        foreach (var mistake in mistakes) Console.WriteLine(mistake);
        Console.WriteLine(mistakes.Count == 0 ? "The content is in order." : $"{mistakes.Count} mistakes.");
        return mistakes.Count == 0 ? 0 : 1;
    }
}
