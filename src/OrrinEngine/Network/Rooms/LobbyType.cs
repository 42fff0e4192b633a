namespace OrrinEngine;

/// <summary>Lobbies of one name and different types are different lobbies.</summary>
public enum LobbyType : byte
{
    Default = 0,

    /// <summary>Meant to be searched with a filter such as <c>C0 = 103 AND C1 &gt;= 4</c>.</summary>
    SqlLobby = 2,
}
