namespace Zarn;

public static class ConfigDataHelper
{
    /// <summary>The text of a config file in the package; null if there is none.</summary>
    public static string? ReadFileContent(string? fileName) => Loader.ConfigLoader(fileName).OrNull()?.Text;
}
