namespace Zarn;

/// <summary>Markers of units in another camera's picture, also during cutscenes. It is never <see cref="TargetRectMgr.Inst"/>.</summary>
public class SubTargetRectMgr : TargetRectMgr
{
    [Stored] public Camera? targetCamera;

    public override Camera? Camera => targetCamera;

    public override bool IsVisible(TargetRect rect) => rect.IsVisible(Camera);
}
