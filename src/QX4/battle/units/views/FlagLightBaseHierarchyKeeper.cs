/*
 * Tints the listed renderers with MateColor if the base's camp is on the player's side, else with
 * OppenColor; a change of camp shows only after another SetUp.
 */
namespace Zarn;

/// <summary>The lights of a flag's base, which show the camp.</summary>
public class FlagLightBaseHierarchyKeeper : SceneBehaviour
{
    static readonly PropertyId tintColor = "_TintColor";

    [Stored] public Renderer[] Renderers = [];
    [Stored] public Color MateColor;
    [Stored] public Color OppenColor;

    public void SetUp(BattleFlagBase flagBase)
    {
        var color = BattleContext.IsPlayerTeamate(flagBase.camp) ? MateColor : OppenColor;
        foreach (var renderer in Renderers) renderer.Values.SetColor(tintColor, color);
    }
}
