namespace Zarn;

/// <summary>Flies an AI plane by its brain.</summary>
public class AIControl : SceneBehaviour
{
    /// <summary>None while the unit is not built.</summary>
    public AIPlaneEntity? AiEntity { get; private set; }

    public void ClearEntity()
    {
        if (AiEntity == null) return;
        BattleContext.RemoveAiPlaneEntity(AiEntity);
        AiEntity = null;
    }
}
