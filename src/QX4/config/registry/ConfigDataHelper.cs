namespace Zarn;

public static class ConfigDataHelper
{
    /// <summary>The text of a table of the package; null without such a file.</summary>
    public static string? ReadFileContent(string? fileName) => Loader.ConfigLoader(fileName).OrNull()?.Text;
}
