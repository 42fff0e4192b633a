namespace Zarn;

/// <summary>Marks the camera of an airport.</summary>
public class AirportCamera : SceneBehaviour;
