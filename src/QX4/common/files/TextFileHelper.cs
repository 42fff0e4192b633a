using System.Text;

namespace Zarn;

/// <summary>Whole texts in files of the data folder, by full path or by name. Scripts use it too, so no path leads out of that folder.</summary>
public static class TextFileHelper
{
    /// <summary>Endings that a name may lack, in the order in which they are tried.</summary>
    public static string[] ConfigFileExt;

    static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static bool SaveTextToFile(string _filePath, string _text) => Try(_filePath, path => SafeFile.Write(path, utf8.GetBytes(_text)));

    public static bool AppendTextToFile(string _filePath, string _text) => Try(_filePath, path =>
    {
        SafeFile.CreateFolder(Path.GetDirectoryName(path)!);
        File.AppendAllText(path, _text, utf8);
    });

    /// <summary>A missing file is made and reads as an empty text; a failure gives none.</summary>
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

    /// <summary>The first file that is there with one of the endings; null when there is none.</summary>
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
