namespace Zarn;

/// <summary>Preferences of an AI pilot. Chances range from 0 to 1; weights multiply a target's value.</summary>
public class AiGradeParam
{
    public float attackAiWeight;
    public float flipFlopProb;
    public float climboutProb;
    public float nearDisACRTProb; // turning faster in a close fight
    public float nearDisAeroProb; // an aerobatic turn in a close fight
    public float moveAwayFlipFlopProb;
    public float groudTargetWeightAdjsut;
    public float attackPlayerWeight;
    public float gt2MissileProb; // two missiles at a ground target
    public float gt4MissileProb;
}
