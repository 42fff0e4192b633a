namespace Zarn;

/// <summary>Like <see cref="AIMs_near_leftSpiral"/>, to the right; only its row differs.</summary>
public class AIMs_near_rightSpiral : AIMs_near_leftSpiral;
