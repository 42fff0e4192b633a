namespace Zarn;

/// <summary>Lights a building in the colour of friend or foe.</summary>
public class BuildingCoverController : SceneBehaviour
{
    static readonly PropertyId _tintColor = "_TintColor";

    /// <summary>The renderer of the child "Cover", unless the template names another.</summary>
    [Stored] public Renderer? ConverRenderer;

    [Stored] public Color MateColor;
    [Stored] public Color OpponColor;

    /// <summary>For scripts: each building's camp is known when its unit is built.</summary>
    public void SetCamp(Camp camp) =>
        ConverRenderer.OrNull()?.Values.SetColor(_tintColor, BattleContext.IsPlayerTeamate(camp) ? MateColor : OpponColor);

    protected override void OnValidate()
    {
        if (!ConverRenderer.Exists()) ConverRenderer = Transform.Find("Cover").OrNull()?.GetComponent<Renderer>();
    }
}
