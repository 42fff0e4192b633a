namespace Zarn;

/// <summary>How an AI plane flies in a state, and how likely it enters it.</summary>
public class AiPlaneStateArgCfgItem
{
    public AIPlaneSpeedStatus speedStatus;
    public float minDuration; // seconds
    public float maxDuration;
    public List<float> lvProb = []; // by AI level, the first for level 1
    public List<float> enemyType = []; // factors against planes and against all other units
    public float meleeMode; // factor in modes without camps
}
