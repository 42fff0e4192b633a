namespace Zarn;

/// <summary>A mail, report or log entry of the game server. Its public members, in their order, are those of the store's file.</summary>
public interface IServerRecord
{
    /// <summary>Rises with each record of a kind.</summary>
    int id { get; }

    /// <summary>Unix seconds.</summary>
    int CreateAt { get; }
}
