namespace Zarn;

/// <summary>A mail, report or log entry from the game server. Its public members are saved in this order.</summary>
public interface IServerRecord
{
    /// <summary>The record's id, which increases within each kind.</summary>
    int id { get; }

    /// <summary>Time of the record in Unix seconds.</summary>
    int CreateAt { get; }
}
