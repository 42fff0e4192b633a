/*
 * Hands one of two stored settings to the fog control and makes it publish them, because assigning
 * the field alone updates no shader.
 */
namespace Zarn;

/// <summary>Switches a scene between two sets of fog settings.</summary>
[PublicApi]
public class FogParamsController : SceneBehaviour
{
    [Stored] public FogParam JK = new();
    [Stored] public FogParam Chest = new();
    [Stored] public GlobalFogControl GlobalFogControl;

    [PublicApi]
    public void SetJK() => Show(JK);

    public void SetChest() => Show(Chest);

    void Show(FogParam fog)
    {
        GlobalFogControl.FogParam = fog;
        GlobalFogControl.UpdateForParam();
    }
}
