using OrrinEngine;
using QX4.Desktop;
using Zarn;

ParentConsole.Attach();
if (!CommandLine.TryParse(args, out var command, out var mistake))
{
    Console.Error.WriteLine(mistake);
    Console.Error.WriteLine("--help lists the options.");
    return 2;
}

if (command.ShowsHelp)
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}

if (command.SettingsFile is { } settings && !Settings.Load(settings))
{
    Console.Error.WriteLine($"{settings} is no JSON object.");
    return 2;
}

using var meeting = new Meeting(command);
if (meeting.Prepare() is { } obstacle)
{
    Console.Error.WriteLine(obstacle);
    return 2;
}

if (command.ChecksContent) return GameContentCheck.Run();
if (command.ScansScripts)
{
    LunoCustomExport.CreateLinkXml();
    foreach (var type in LunoCustomExport.LuaScriptsUsedInteropClass("", checkAll: true)) Console.WriteLine(type);
    Console.WriteLine($"Written to {Host.DataFolder}");
    return 0;
}

return command.IsHeadless ? Engine.RunHeadless(Begin, isRealTime: command.Room != null || !command.IsSolo) : Window.Run("QX4", 1280, 720, Begin, splash: "Logo/loading_logo_EN.png");

void Begin()
{
    Engine.Keep(new WorldObject("Full screen").AddComponent<FullScreenKey>().WorldObject);
    Host.Dialog = AlertDialog.Ask;
    SoloFlight.Mode = command.Mode;
    meeting.Begin();
    Scenes.Load(command.IsSolo ? "scene_Solo" : "scene_Level0");
    if (command.Frames is { } frames) LimitedRun.Start(frames, command);
}
