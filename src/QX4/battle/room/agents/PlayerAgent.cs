namespace Nexo;

/// <summary>A player's plane as the room knows it.</summary>
public class PlayerAgent : Unit;
