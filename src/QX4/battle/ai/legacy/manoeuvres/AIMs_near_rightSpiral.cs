namespace Zarn;

/// <summary>The same to the right; only its row differs.</summary>
public class AIMs_near_rightSpiral : AIMs_near_leftSpiral;
