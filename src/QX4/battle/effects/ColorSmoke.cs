namespace Zarn;

/// <summary>Coloured smoke behind a plane.</summary>
public class ColorSmoke : SceneBehaviour;
