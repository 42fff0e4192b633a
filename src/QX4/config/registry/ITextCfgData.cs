namespace Zarn;

/// <summary>A table that reads its rows from a JSON text.</summary>
public interface ITextCfgData
{
    string ConfigFileName { get; }

    void LoadConfig(string? cfgDataContent);

    bool IsRelativeToFile(string fileName);
}
