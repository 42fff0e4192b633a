namespace Zarn;

/// <summary>A plane in a cutscene. An event of its clip, or the key F, launches its missile.</summary>
public class CGPlane : SceneBehaviour
{
    [Stored] public CGMissile? missileTrace;

    public void MissileFire() => missileTrace.OrNull()?.Fire();

    protected override void OnUpdate()
    {
        if (Input.WasPressed(Key.F)) MissileFire();
    }
}
