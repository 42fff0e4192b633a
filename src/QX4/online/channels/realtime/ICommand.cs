namespace Zarn.Realtime;

/// <summary>A command that <see cref="CommandRunner"/> can send.</summary>
public interface ICommand
{
    string EncodeJsonString();

    /// <summary>Assigns a new id. Every transmission needs one.</summary>
    void IDlize();

    bool IsValid { get; }

    int CmdId { get; }
}
