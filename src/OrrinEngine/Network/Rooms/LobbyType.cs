namespace OrrinEngine;

/// <summary>The type of a lobby. Lobbies with the same name but different types are different lobbies.</summary>
public enum LobbyType : byte
{
    Default = 0,

    /// <summary>A lobby to be searched with filters such as <c>C0 = 103 AND C1 &gt;= 4</c>.</summary>
    SqlLobby = 2,
}
