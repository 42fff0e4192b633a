namespace Nexo;

/// <summary>A unit as the room knows it.</summary>
public class Unit : SceneBehaviour;
