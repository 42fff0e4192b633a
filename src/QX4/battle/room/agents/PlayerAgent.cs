namespace Nexo;

/// <summary>A player's plane as the room knows it.</summary>
public class PlayerAgent : Unit
{
    /// <summary>Its place in a battle without camps, from 1.</summary>
    public int Rank;

    /// <summary>Not built yet: its player has sent no state for too long.</summary>
    public bool IsInactive => false;

    /// <summary>Not built yet: its position has had to be guessed for too long.</summary>
    public bool IsExtrapolation => false;
}
