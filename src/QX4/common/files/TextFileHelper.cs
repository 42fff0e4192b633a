using System.Text;

namespace Zarn;

/// <summary>Reads and writes text files in the data folder, by full path or by name. Scripts use it too, so paths outside that folder are refused.</summary>
public static class TextFileHelper
{
    /// <summary>The extensions to try, in order, when a name has none.</summary>
    public static string[] ConfigFileExt;

    static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static bool SaveTextToFile(string _filePath, string _text) => Try(_filePath, path => SafeFile.Write(path, utf8.GetBytes(_text)));

    public static bool AppendTextToFile(string _filePath, string _text) => Try(_filePath, path =>
    {
        SafeFile.CreateFolder(Path.GetDirectoryName(path)!);
        File.AppendAllText(path, _text, utf8);
    });

    /// <summary>Reads a text file. A missing one is created and returned as an empty text; null after a failure.</summary>
    public static string? ReadTextFromFile(string _filePath)
    {
        try
        {
            var path = LocalFiles.PathOf(_filePath);
            SafeFile.CreateFolder(Path.GetDirectoryName(path)!);
            using var reader = new StreamReader(new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read));
            return reader.ReadToEnd();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Log.Error($"ReadTextToFile ERROR:{_filePath}");
            return null;
        }
    }

    /// <summary>Reads the first existing file with one of the known extensions; null if there is none.</summary>
    public static string? ReadTextFromFileIgnoreSuffix(string _filePath)
    {
        try
        {
            return WithSuffix(_filePath) is { } path ? File.ReadAllText(path) : null;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return null;
        }
    }

    public static bool IsFileExist(string filePath) => File.Exists(LocalFiles.PathOf(filePath));

    public static bool IsFileExistIgnoreSuffix(string filePath) => WithSuffix(filePath) != null;

    static string? WithSuffix(string filePath) => ConfigFileExt.Select(ending => LocalFiles.PathOf(filePath + ending)).FirstOrDefault(File.Exists);

    static bool Try(string filePath, Action<string> write)
    {
        try
        {
            write(LocalFiles.PathOf(filePath));
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Log.Error($"SaveTextToFile ERROR:{filePath}");
            return false;
        }
    }

    static TextFileHelper() => Reset();

    [ResetState]
    static void Reset() => ConfigFileExt = [".txt", ".xml", ".json", ""];
}
