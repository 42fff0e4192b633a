namespace Zarn;

/// <summary>Like <see cref="AIMs_near_leftFlee"/>, to the right.</summary>
public class AIMs_near_rightFlee : AIMs_near_leftFlee
{
    public override bool GetDirection() => false;
}
