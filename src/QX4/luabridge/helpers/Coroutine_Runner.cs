namespace Zarn;

/// <summary>Hosts routines that scripts start.</summary>
public class Coroutine_Runner : SceneBehaviour;
