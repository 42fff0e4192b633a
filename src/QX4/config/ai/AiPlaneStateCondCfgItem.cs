namespace Zarn;

/// <summary>The conditions under which an AI plane may enter a state.</summary>
public class AiPlaneStateCondCfgItem
{
    public AIPlaneStateType stateType;
    public int target; // 1 with a target, -1 without, 0 either way
    public List<int>? areaA2T; // where the target lies as the plane sees it; none is anywhere
    public List<int>? areaT2A; // where the plane lies as the target sees it
    public int minDis; // -1 no limit, -2 cannon range, -3 missile lock range
    public int maxDis;
}
