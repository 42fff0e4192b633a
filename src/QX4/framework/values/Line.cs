namespace Zarn;

public struct Line(Vector3 start, Vector3 end)
{
    public Vector3 Start = start;
    public Vector3 End = end;
}
