namespace Zarn;

/// <summary>The same to the right.</summary>
public class AIMs_near_rightFlee : AIMs_near_leftFlee
{
    public override bool GetDirection() => false;
}
