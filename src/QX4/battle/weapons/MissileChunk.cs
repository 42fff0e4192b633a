namespace Zarn;

/// <summary>What is left of a missile after its flight: the end of its trail.</summary>
public class MissileChunk : SceneBehaviour;
