namespace Zarn;

/// <summary>Marks units in the picture of another camera, also during films. It never becomes <see cref="TargetRectMgr.Inst"/>.</summary>
public class SubTargetRectMgr : TargetRectMgr
{
    [Stored] public Camera? targetCamera;

    public override Camera? Camera => targetCamera;

    public override bool IsVisible(TargetRect rect) => rect.IsVisible(Camera);
}
