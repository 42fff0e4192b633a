namespace Zarn;

/// <summary>The planes that relieve the escort.</summary>
public class ReliefPlanesAction : MirrorActionBase;
