namespace Zarn;

/// <summary>A warship with its batteries.</summary>
public class Warship : SceneBehaviour;
