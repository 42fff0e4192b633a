using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using OrrinEngine;
using RoomProtocol;
using Zarn.QX4;

namespace QX4.Desktop;

/// <summary>What the program was asked to do.</summary>
sealed record CommandLine
{
    /// <summary>The room of all who meet without a name.</summary>
    public const string UsualRoom = "friends";

    public const string Usage = """
        Usage: QX4.Desktop [--host | --join ADDRESS] [--room NAME] [--solo [--mode N] [--headless]] [--frames N [--screenshot FILE]] [--settings FILE]
               QX4.Desktop --check-content
               QX4.Desktop --scan-scripts
               QX4.Desktop --help

          --host             lets friends on other machines join your room battles, and says how
          --join ADDRESS     joins a friend who hosts: his machine's name or IPv4 address, and ":PORT" if he does not use the usual one
          --room NAME        meets only those who give the same name, with --host, with --join, or on the server of the setting "server.room"
          --solo             starts in the air, with nobody at the stick
          --mode N           has a test pilot play game mode N instead: 0 is Survival, 1 a boss, 8 the tutorial, 103 a team fight
          --headless         opens no window and flies as fast as it can, or in real time with --host, --join or --room and for the remote console of the setting "console.address"
          --frames N         ends after that many frames
          --screenshot FILE  writes the last frame as a .png picture
          --settings FILE    takes settings from a JSON file, such as the one that tests/Servers writes
          --check-content    names every mistake in the game's files; exit code 1 if there is one
          --scan-scripts     lists the classes that scripts name, and writes link.xml for a trimmed build
          --help, -h         lists these options
        """;

    /// <summary>The number of frames after which the program ends; null if it runs until the player quits.</summary>
    public int? Frames { get; private set; }

    public string? Screenshot { get; private set; }

    public bool IsSolo { get; private set; }

    public GameMode? Mode { get; private set; }

    /// <summary>The name of the room in which the game meets others; null to play alone.</summary>
    public string? Room { get; private set; }

    /// <summary>True if this game runs the server of the <see cref="Room"/>, for friends on other machines.</summary>
    public bool IsHost { get; private set; }

    /// <summary>The machine that hosts the <see cref="Room"/>; null for the server from the settings.</summary>
    public string? HostAddress { get; private set; }

    /// <summary>The host's port; null for the one from the settings.</summary>
    public int? HostPort { get; private set; }

    /// <summary>A file that overrides the game's own settings.</summary>
    public string? SettingsFile { get; private set; }

    public bool IsHeadless { get; private set; }

    public bool ChecksContent { get; private set; }

    public bool ScansScripts { get; private set; }

    public bool ShowsHelp { get; private set; }

    /// <summary>Parses the arguments. If it can't, the error is one line for the user.</summary>
    public static bool TryParse(string[] args, [NotNullWhen(true)] out CommandLine? command, [NotNullWhen(false)] out string? mistake)
    {
        var parsed = new CommandLine();
        mistake = parsed.Read(args);
        command = mistake == null ? parsed : null;
        return mistake == null;
    }

    string? Read(string[] args)
    {
        ShowsHelp = args.Any(argument => argument is "--help" or "-h");
        if (ShowsHelp) return null;

        for (var i = 0; i < args.Length; i++)
        {
            var value = i + 1 < args.Length && !args[i + 1].StartsWith("--") ? args[i + 1] : null;
            switch (args[i])
            {
                case "--check-content":
                    ChecksContent = true;
                    continue;
                case "--scan-scripts":
                    ScansScripts = true;
                    continue;
                case "--solo":
                    IsSolo = true;
                    continue;
                case "--headless":
                    IsHeadless = true;
                    continue;
                case "--host":
                    if (value != null) return $"--host needs no name any more: type --host alone, and your friends only --join ADDRESS. To be among yourselves, all add --room \"{value}\".";
                    IsHost = true;
                    continue;
                case "--frames":
                    if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var frames) || frames == 0)
                        return "--frames needs a number above 0.";
                    Frames = frames;
                    break;
                case "--mode":
                    if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var mode) || !Enum.IsDefined((GameMode)mode))
                        return "--mode needs the number of a game mode.";
                    Mode = (GameMode)mode;
                    break;
                case "--room":
                    if (string.IsNullOrWhiteSpace(value)) return "--room needs a name.";
                    if (value.Length > RoomSize.MaxNameLength) return $"The name of the room has more than {RoomSize.MaxNameLength} characters.";
                    Room = value.Trim().ToLowerInvariant(); // "Duel" and "duel" are one room
                    break;
                case "--join":
                    if (value == null || !ReadHost(value)) return "--join needs the name or IPv4 address of your friend's machine, such as 192.168.1.5.";
                    break;
                case "--settings":
                    if (value == null) return "--settings needs a file.";
                    if (!File.Exists(value)) return $"There is no file \"{value}\".";
                    SettingsFile = value;
                    break;
                case "--screenshot":
                    if (value == null) return "--screenshot needs a file name.";
                    if (!Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(value)))) return $"There is no folder for \"{value}\".";
                    Screenshot = value;
                    break;
                default:
                    return $"\"{args[i]}\" is unknown.";
            }

            i++;
        }

        if (Screenshot != null && Frames == null) return "--screenshot needs --frames: it shows the last one.";
        if (Mode != null && !IsSolo) return "--mode needs --solo.";
        if (HostAddress != null && IsHost) return "--host and --join exclude each other: one of you hosts, the other one joins.";
        if (IsHost || HostAddress != null) Room ??= UsualRoom;
        if (IsHeadless && !IsSolo && Settings.Text("console.address") == "")
            return "--headless needs --solo or the setting \"console.address\": there is nobody to press a button.";
        if (IsHeadless && Frames == null) return "--headless needs --frames: it has no window to close.";
        if (IsHeadless && Screenshot != null) return "--headless draws no picture.";
        return (ChecksContent || ScansScripts) && args.Length > 1 ? "--check-content and --scan-scripts stand alone." : null;
    }

    bool ReadHost(string text)
    {
        var parts = text.Split(':');
        if (parts.Length > 2 || Uri.CheckHostName(parts[0]) is not (UriHostNameType.Dns or UriHostNameType.IPv4)) return false;
        HostAddress = parts[0];
        if (parts.Length == 1) return true;
        HostPort = ushort.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out var port) ? port : 0;
        return HostPort > 0;
    }
}
