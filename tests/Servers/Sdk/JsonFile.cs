using System.Text.Json;

namespace Servers.Sdk;

/// <summary>The files in the server's folder. Without a folder nothing is read or written.</summary>
static class JsonFile
{
    static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    public static T? Read<T>(string? folder, string name) where T : class =>
        folder != null && File.Exists(Path.Combine(folder, name)) ? JsonSerializer.Deserialize<T>(File.ReadAllText(Path.Combine(folder, name))) : null;

    /// <summary>Replaces the file in one step. Only its owner may read it.</summary>
    public static void Write(string? folder, string name, object value)
    {
        if (folder == null) return;
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, name);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(path + ".new", options))
            JsonSerializer.Serialize(file, value, indented);
        File.Move(path + ".new", path, overwrite: true);
    }
}
