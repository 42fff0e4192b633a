namespace Zarn.Realtime;

/// <summary>What <see cref="CommandRunner"/> sends.</summary>
public interface ICommand
{
    string EncodeJsonString();

    /// <summary>Takes a fresh id. Every send needs one.</summary>
    void IDlize();

    bool IsValid { get; }

    int CmdId { get; }
}
