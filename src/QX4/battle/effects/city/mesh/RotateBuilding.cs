namespace Zarn;

/// <summary>The data of an editing tool that aligns buildings to a plane.</summary>
[PublicApi]
public class RotateBuilding : SceneBehaviour
{
    // Triangles.
    [Stored] public Vector3[] triangle3 = new Vector3[3];
    [Stored] public Vector3[] plane = new Vector3[3];

    [Stored] public Vector3[] Vector3s = new Vector3[3];
    [Stored] public bool ShowDotLog;
    [Stored] public Vector3[] vs = [];
}
