namespace Zarn;

/// <summary>Like <see cref="AIMs_near_leftCircle"/>, to the right.</summary>
public class AIMs_near_rightCircle : AIMs_near_leftCircle
{
    public override bool GetDirection() => false;
}
