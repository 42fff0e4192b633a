namespace Zarn;

/// <summary>Owns the markers that lie over things in the world. They are its children.</summary>
public partial class TargetRectMgr : SceneBehaviour
{
    static TargetRectMgr? inst;

    /// <summary>None before the battle's markers exist.</summary>
    public static TargetRectMgr? Inst => inst.OrNull();

    protected Canvas Canvas { get; private set; }

    protected RectTransform CanvasRectTrans => Canvas.RectTransform;

    /// <summary>From pixels to canvas units, which start at the canvas's centre.</summary>
    public virtual Vector2 GetLocalPosition(Vector2 screenPosition) => screenPosition / Canvas.ScaleFactor - CanvasRectTrans.Rect.Size / 2;

    /// <summary>Not built yet: the marker of a unit.</summary>
    public TargetRect? GetTargetRect(int hashCode) => null;

    /// <summary>A new marker for a way point, which shows none yet.</summary>
    public FlyRoadTargetRect RegisterFlyRoadTarget() => Engine.Instantiate(Loader.FlyRoadTargetRectLoader()!, Transform);

    protected override void OnCreated()
    {
        inst = this;
        Canvas = WorldObject.GetComponentInParent<Canvas>()!;
    }
}
