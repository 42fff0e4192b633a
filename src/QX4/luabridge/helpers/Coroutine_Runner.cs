namespace Zarn;

/// <summary>Hosts coroutines that scripts start.</summary>
public class Coroutine_Runner : SceneBehaviour;
