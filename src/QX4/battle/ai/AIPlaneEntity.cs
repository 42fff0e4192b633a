namespace Zarn;

/// <summary>The brain of an AI plane.</summary>
public class AIPlaneEntity(AIPlaneAction planeAction, AIControl control)
{
    public AIPlaneAction PlaneAction => planeAction;

    public AIControl Control => control;
}
