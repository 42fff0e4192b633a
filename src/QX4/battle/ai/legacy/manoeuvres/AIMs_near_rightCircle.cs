namespace Zarn;

/// <summary>The same to the right.</summary>
public class AIMs_near_rightCircle : AIMs_near_leftCircle
{
    public override bool GetDirection() => false;
}
