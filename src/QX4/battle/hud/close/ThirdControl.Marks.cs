namespace Zarn;

/// <summary>The aim marks. In the close chase view they follow the plane's axis; in the cockpit they have fixed positions.</summary>
public partial class ThirdControl
{
    const float AimRise = 22; // canvas units, so that the plane's tail doesn't hide it

    // On the plane's axis, in metres: where the far mark stands, and the aim.
    [Stored] public Vector3 Pos1 = new(0, 0, 900);
    [Stored] public Vector3 Pos2 = new(0, 0, 135);

    [Stored] public RectTransform aimRect;

    /// <summary>The far mark, which stays level with the horizon.</summary>
    [Stored] public RectTransform fixedRect;

    /// <summary>The parts around the aim mark, which have another offset in the cockpit.</summary>
    [Stored] public RectTransform[] aimOuterRect = [];

    Vector2[] aimOuterOriginPosArray = [];
    Vector2 aimParentPos;
    Transform? originParent;

    /// <summary>Moves the aim mark and the parts around it upwards, in canvas units.</summary>
    public void SetAimRectPos(float centerOffset, float outerOffset)
    {
        aimRect.AnchoredPosition = aimParentPos + new Vector2(0, centerOffset);
        for (var i = 0; i < aimOuterOriginPosArray.Length; i++)
            aimOuterRect[i].AnchoredPosition = aimOuterOriginPosArray[i] + new Vector2(0, outerOffset);
    }

    /// <summary>Moves the HUD from the cockpit's display back to the canvas.</summary>
    public void BackToCanvas()
    {
        if (!originParent.Exists() || Transform.Parent == originParent) return;
        Transform.SetParent(originParent, keepWorld: false);
        TransformHelper.ResetTf(Transform);
        SetAimRectPos(0, 0);
    }

    void RememberPlaces()
    {
        originParent = Transform.Parent;
        aimOuterOriginPosArray = [.. aimOuterRect.Select(part => part.AnchoredPosition)];
    }

    void OnSwitchCamera()
    {
        if (!IsInCockpit) BackToCanvas();
        IsHudOpen = CanExecution && (!IsInCockpit || ProfileProxyCache.LocalUserProfile_IsEngineRoomHudOpen);
        if (!IsInCockpit || !Keeper.Exists()) return;
        aimParentPos = fixedRect.AnchoredPosition = Vector2.Zero; // the nose is in the middle of the glass, wherever another view left the marks
        Keeper.PrefabHierarchyKeeper.OrNull()?.EngineRoomDisplayCtrl.OrNull()?.SetHud(this, Transform);
        var offsets = CfgDataCollection.GetPlanePilotCfgData().GetThirdCameraAimPosY(Keeper.PlaneId);
        SetAimRectPos(offsets.X, offsets.Y);
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (!unit.IsMyself) return;
        BackToCanvas();
        aimRect.AnchoredPosition = fixedRect.AnchoredPosition = Vector2.Zero;
        aimRect.LocalRotation = fixedRect.LocalRotation = Quaternion.Identity;
    }

    void PlaceMarks(Transform axis)
    {
        Place(fixedRect, axis.TransformPoint(Pos1), 0);
        Place(aimRect, axis.TransformPoint(Pos2), AimRise);
    }

    void Place(RectTransform mark, Vector3 point, float rise) =>
        mark.AnchoredPosition = ((RectTransform)Transform).PlaceOf(point) + new Vector2(0, rise) ?? new Vector2(invisiblePoint.X, invisiblePoint.Y);
}
