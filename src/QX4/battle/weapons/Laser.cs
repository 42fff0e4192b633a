namespace Zarn;

/// <summary>A laser's beam.</summary>
public class Laser : SceneBehaviour;
