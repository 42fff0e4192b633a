namespace Zarn;

/// <summary>A table that is loaded from JSON text.</summary>
public interface ITextCfgData
{
    string ConfigFileName { get; }

    void LoadConfig(string? cfgDataContent);

    bool IsRelativeToFile(string fileName);
}
