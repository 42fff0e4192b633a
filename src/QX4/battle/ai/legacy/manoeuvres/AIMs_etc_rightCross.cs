namespace Zarn;

/// <summary>Overtakes the target on its right at high speed, then cuts across its nose.</summary>
public class AIMs_etc_rightCross : AIMs_etc_leftCross
{
    protected override bool leftSide => false;
}
