/*
 * Keeps a marker over the plane of each trade city whose group is in state 3 or 4 while the map is
 * seen from near. OnStart loads the cities and their group ids; OnLateUpdate then goes through
 * them and either places a marker with SetInterceptAni or moves it away with ThrowAway. Markers
 * and planes are cached by city id.
 */
using System.Globalization;
using Zarn;
using Zarn.QX4;

namespace WorldMap;

/// <summary>Marks the planes of trades that can be intercepted now.</summary>
public class InterceptAniMgr : SceneBehaviour
{
    static readonly Vector3 outOfSight = new(8000);

    /// <summary>The template of the marker.</summary>
    [Stored] public WorldObject? interceptItem;

    readonly Dictionary<int, Transform> interceptDic = [];

    /// <summary>The plane of each city; null for a city without one.</summary>
    readonly Dictionary<int, Transform?> planeDic = [];

    /// <summary>
    /// Null until OnStart has run, which OnLateUpdate checks. Index i here and in tradeIds means
    /// the same trade.
    /// </summary>
    int[]? tradeCityArr;

    /// <summary>The group of the trade from each of these cities.</summary>
    string[] tradeIds = [];

    Transform? planeParentTrans;
    RectTransform? rectTrans;
    MapMgrInteraction? interaction;

    /// <summary>The parent of the trading planes, which are named "Airline_CITY".</summary>
    public Transform? MapTrans => planeParentTrans.Exists() ? planeParentTrans : planeParentTrans = WorldObject.Find("WorldMap/AirLinePlaneParent").OrNull()?.Transform;

    /// <summary>The rectangle that contains the markers.</summary>
    public RectTransform? RectTransform => rectTrans.Exists() ? rectTrans : rectTrans = WorldObject.GetComponent<RectTransform>();

    public MapMgrInteraction? MapMgrInteraction =>
        interaction.Exists() ? interaction : interaction = WorldObject.Find("WorldMap").OrNull()?.GetComponent<MapMgrInteraction>();

    public void SetInterceptAni(int cityId)
    {
        if (GetPlaneItem(cityId).OrNull() is not { Position: var plane }) return;
        // The marker is created only once the conversion has succeeded, and lies flat in the
        // rectangle at z = 0.
        if (LuaRectTransformUtility.WorldPointToLocalRectangle(RectTransform!, plane.X, plane.Y, plane.Z, out var x, out var y))
            GetInterceptItem(cityId, create: true)!.LocalPosition = new Vector3(x, y, 0);
    }

    /// <summary>Hides a city's marker.</summary>
    public void ThrowAway(int cityId)
    {
        if (GetInterceptItem(cityId, create: false).OrNull() is { } marker) marker.LocalPosition = outOfSight;
    }

    public Transform? GetInterceptItem(int cityId, bool create)
    {
        // Without create, an unknown city gives null, so hiding never instantiates a marker.
        if (interceptDic.TryGetValue(cityId, out var known) || !create) return known;
        var marker = Engine.Instantiate(interceptItem!, Transform).Transform;
        marker.LocalPosition = outOfSight;
        return interceptDic[cityId] = marker;
    }

    public Transform? GetPlaneItem(int cityId)
    {
        // A search without result is stored as null too, so it isn't repeated; city 12 is sought
        // as "Airline_12".
        if (!planeDic.TryGetValue(cityId, out var plane))
            planeDic[cityId] = plane = MapTrans.OrNull()?.Find("Airline_" + cityId.ToString(CultureInfo.InvariantCulture));
        return plane;
    }

    protected override void OnStart()
    {
        tradeCityArr = CfgdataProxy.GetAllTradeCity();
        tradeIds = Array.ConvertAll(tradeCityArr, GWGroupMgr.GetTradeBattleId);
    }

    protected override void OnLateUpdate()
    {
        // SetInterceptAni relies on this check for a RectTransform that exists. On an early return
        // the markers stay where they are.
        if (!CameraManager.IsCameraActive(CameraType.MapCam) || !MapTrans.Exists() || tradeCityArr == null || !RectTransform.Exists()) return;
        var isNear = MapMgrInteraction.Exists() && !MapMgrInteraction.IsOverView;
        // From afar isNear is false, so every marker is hidden without looking up its group.
        for (var i = 0; i < tradeCityArr.Length; i++)
            if (isNear && GWGroupMgr.Exist && GWGroupMgr.Inst.GetGroupByGroupId(tradeIds[i]) is { GroupState: 3 or 4 }) SetInterceptAni(tradeCityArr[i]);
            else ThrowAway(tradeCityArr[i]);
    }
}
