namespace Zarn;

/// <summary>A plane in a film. An event of its clip launches its missile, and so does the key F.</summary>
public class CGPlane : SceneBehaviour
{
    [Stored] public CGMissile? missileTrace;

    public void MissileFire() => missileTrace.OrNull()?.Fire();

    protected override void OnUpdate()
    {
        if (Input.WasPressed(Key.F)) MissileFire();
    }
}
