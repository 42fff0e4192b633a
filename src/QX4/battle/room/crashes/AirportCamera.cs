namespace Zarn;

/// <summary>Marks an airport's camera.</summary>
public class AirportCamera : SceneBehaviour;
