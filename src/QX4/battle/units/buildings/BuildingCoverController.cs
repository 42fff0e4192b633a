namespace Zarn;

/// <summary>Colours the lights of a building, depending on whether it is friendly or hostile.</summary>
public class BuildingCoverController : SceneBehaviour
{
    static readonly PropertyId tintColor = "_TintColor";

    /// <summary>The renderer of the lights; by default the one on the child "Cover".</summary>
    [Stored] public Renderer? ConverRenderer;

    [Stored] public Color MateColor;
    [Stored] public Color OpponColor;

    /// <summary>Sets the building's camp, for scripts.</summary>
    public void SetCamp(Camp camp) =>
        ConverRenderer.OrNull()?.Values.SetColor(tintColor, BattleContext.IsPlayerTeamate(camp) ? MateColor : OpponColor);

    protected override void OnValidate()
    {
        if (!ConverRenderer.Exists()) ConverRenderer = Transform.Find("Cover").OrNull()?.GetComponent<Renderer>();
    }
}
