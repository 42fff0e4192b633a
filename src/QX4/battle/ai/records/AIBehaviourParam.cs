namespace Zarn;

/// <summary>The fighting skill of an AI pilot. Chances range from 0 to 1.</summary>
public class AIBehaviourParam
{
    public int behaviourLevel = 5;
    public float searchTargetSucProb = 0.75f;
    public float releaseDecoyProb = 0.45f;
    public float dodgeMissileProb = 0.5f;
    public float doubleMissileProb = 0.2f;
    public float fireMissileProb = 0.8f;
}
