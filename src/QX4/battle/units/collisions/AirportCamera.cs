namespace Zarn;

/// <summary>Marks an airport's camera.</summary>
[PublicApi]
public class AirportCamera : SceneBehaviour;
