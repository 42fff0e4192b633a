namespace Zarn;

/// <summary>A plane that an AI pilot flies.</summary>
public class AIPlaneAction : MirrorPlaneAction;
