namespace Zarn;

/// <summary>One flare that draws missiles away.</summary>
public class DecoyOne : SceneBehaviour;
