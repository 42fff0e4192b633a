namespace Zarn;

/// <summary>The same on the right.</summary>
public class AIMs_etc_rightCross : AIMs_etc_leftCross
{
    protected override bool leftSide => false;
}
