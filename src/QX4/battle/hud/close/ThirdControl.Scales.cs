using UIBinding;

namespace Zarn;

/// <summary>The scales of speed, height and course.</summary>
public partial class ThirdControl
{
    // Between two marks of a scale.
    const float UnitAngle = 10;
    const float UnitLongitude = 45;

    /// <summary>Half the width, in canvas units, of the number in the compass's middle.</summary>
    const float FigureHalfWidth = 32.5f;

    static readonly string[] directionArr = ["N", "NE", "E", "SE", "S", "SW", "W", "NW"];

    [Stored] public EndlessLayoutGroup angleScroll;
    [Stored] public EndlessLayoutGroup altScroll;
    [Stored] public EndlessLayoutGroup speedScroll;
    [Stored] public EndlessLayoutGroup longitudeScroll;

    /// <summary>Difference of speed between two marks, in displayed units.</summary>
    [Stored] public float UnitSpeed = 100;

    /// <summary>Difference of height between two marks in metres.</summary>
    [Stored] public float UnitAlt = 25;

    // Canvas units for one unit of each scale.
    float unitSpeedDis;
    float unitAltDis;
    float unitAngleDis;
    float unitLongitudeDis;

    /// <summary>The pitch of a direction in degrees above the horizon.</summary>
    public static float PitchOf(Vector3 forward) => MathF.Atan2(forward.Y, new Vector2(forward.X, forward.Z).Length()) * Mathx.RadToDeg;

    /// <summary>The course of a direction in degrees clockwise from north, from -180 to 180.</summary>
    public static float CourseOf(Vector3 forward) => MathF.Atan2(forward.X, forward.Z) * Mathx.RadToDeg;

    /// <summary>The course in whole degrees from 0 to 359.</summary>
    public static int FigureOf(float course) => (int)MathF.Floor(course) + (course < 0 ? 360 : 0);

    /// <summary>The displayed speed. It is rounded up slightly, because the speed settles just below its target: 1439.99 is shown as 1440.</summary>
    public static int SpeedFigureOf(float speed) => (int)(speed + 0.05f);

    void MeasureScales()
    {
        unitSpeedDis = speedScroll.UnitLength / UnitSpeed;
        unitAltDis = altScroll.UnitLength / UnitAlt;
        unitAngleDis = angleScroll.UnitLength / UnitAngle;
        unitLongitudeDis = longitudeScroll.UnitLength / UnitLongitude;
    }

    void ListenToScales(bool listens)
    {
        angleScroll.endlessUpdateItems -= EndLessUpdateItemsAngle;
        longitudeScroll.endlessUpdateItems -= EndLessUpdateItemsLongitude;
        if (!listens) return;
        angleScroll.endlessUpdateItems += EndLessUpdateItemsAngle;
        longitudeScroll.endlessUpdateItems += EndLessUpdateItemsLongitude;
    }

    void SetALTScroll() => altScroll.SetScrollDistance(unitAltDis * -height);

    void SetSpeedScroll() => speedScroll.SetScrollDistance(unitSpeedDis * -speed);

    void SetAngleScroll(PlayerPlaneHierarchyKeeper keeper)
    {
        angleScroll.SetScrollDistance(unitAngleDis * -PitchOf(keeper.LayerX.Forward));
        aimRect.LocalEuler = new Vector3(0, 0, keeper.FighterRotate.LocalEuler.Z + keeper.AeroRotate.LocalEuler.Z);

        // The cockpit's glass rolls with the plane, the canvas with the camera, which leans less.
        var carrier = IsInCockpit ? keeper.LayerX : CameraManager.Inst.CurrentCamera!.Transform;
        fixedRect.LocalEuler = new Vector3(0, 0, -carrier.Euler.Z);
    }

    /// <summary>Scrolls the compass so that a direction to the right of the nose stands to the right of its middle.</summary>
    void SetLongitudeScroll(Vector3 forward)
    {
        var course = CourseOf(forward);
        longitudeScroll.SetScrollDistance(-course * unitLongitudeDis);
        LongitudeText = FigureOf(course);
    }

    void EndLessUpdateItemsAngle(IReadOnlyList<RectTransform> children, Dictionary<int, int> data)
    {
        if (angleScroll.itemContexts.Count == 0) angleScroll.InitItemContext<HUDAngleItem>();
        foreach (var (child, index) in data)
        {
            var item = (HUDAngleItem)angleScroll.itemContexts[child];
            (item.Degree, item.DataIndex) = (-index * UnitAngle, -index);
            Bind(angleScroll, children[child], item, child);
        }
    }

    void EndLessUpdateItemsLongitude(IReadOnlyList<RectTransform> children, Dictionary<int, int> data)
    {
        if (longitudeScroll.itemContexts.Count == 0) longitudeScroll.InitItemContext<HUDLongtitudeItem>();
        var middle = longitudeScroll.CenterOfViewport.X + longitudeScroll.Padding.Left;
        foreach (var (child, index) in data)
        {
            var item = (HUDLongtitudeItem)longitudeScroll.itemContexts[child];
            var isClear = MathF.Abs(children[child].LocalPosition.X - middle) > FigureHalfWidth;
            item.realIdex = index;
            item.Direction = directionArr[(index % 8 + 8) % 8];
            item.Visible = isClear;
            Bind(longitudeScroll, children[child], item, child);
        }
    }

    static void Bind(EndlessLayoutGroup scale, RectTransform child, ItemContext item, int index)
    {
        if (scale.itemContextMaps[child].OrNull() is { } view && view.Context != item) view.SetContext(item, index);
    }
}
