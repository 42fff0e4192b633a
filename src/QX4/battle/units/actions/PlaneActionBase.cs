using System.Collections;
using Zarn.QX4;

namespace Zarn;

/// <summary>Base of the behaviour of planes: decoys and coloured smoke.</summary>
public abstract class PlaneActionBase : MirrorActionBase
{
    protected const float LongAgo = -1000; // every pylon has a missile at the start

    // What a press of the smoke button has done.
    protected const int SmokeStarted = 1;
    protected const int SmokePaused = 2;
    protected const int SmokeResumed = 3;

    const int DecoysASalvo = 5;
    const float DecoyInterval = 0.2f;

    /// <summary>The time of the last air missile launch from each pylon. 0 and 1 are on the left, 2 and 3 on the right.</summary>
    public readonly Dictionary<int, float> AirMissileFireTime = new() { [0] = LongAgo, [1] = LongAgo, [2] = LongAgo, [3] = LongAgo };

    public float LeftMissileFireTime = LongAgo;
    public float RightMissileFireTime = LongAgo;
    public float LeftMissileGrFireTime = LongAgo;
    public float RightMissileGrFireTime = LongAgo;

    protected readonly Dictionary<byte, object?> DecoyFireParameters = new(6);
    readonly Dictionary<int, ColorSmoke> colorSmokeDic = [];
    float decoyToTime;

    public int PlaneId { get; private set; }

    public PlaneProperty? PlaneProperty { get; private set; }

    public DecoyProperty? DecoyProperty { get; protected set; }

    public int LastDecoyFireId { get; protected set; }

    /// <summary>True while decoys can distract missiles.</summary>
    public bool IsDecoyActive => Time.Now < decoyToTime;

    public float DecoyEffect => DecoyProperty?.Effect ?? 0;

    /// <summary>True from a plane's build until its player has the display and the stick.</summary>
    public virtual bool IsComingIn => false;

    /// <summary>The decoys of the last salvo.</summary>
    public List<DecoyOne>? ActiveDecoyList { get; private set; }

    /// <summary>The coloured smoke by colour id.</summary>
    [PublicApi]
    public Dictionary<int, ColorSmoke> ColorSmokeDic => colorSmokeDic;

    /// <summary>The origin of coloured smoke.</summary>
    protected Transform SmokePoint => (Keeper is PlaneHierarchyKeeper keeper ? keeper.SP : null).OrNull() ?? Transform;

    /// <summary>Speed in metres per second.</summary>
    public abstract float GetSpeed();

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        PlaneProperty = UnitProperty as PlaneProperty;
        PlaneId = PlaneProperty?.Id ?? 0;
        DecoyProperty = unitData.Get<DecoyProperty>(CloudMsgKey.DecoyProperty);
        MissilePropertyToAir = unitData.Get<MissileProperty>(CloudMsgKey.MissileProperty);
        MissilePropertyToGround = unitData.Get<MissileProperty>(CloudMsgKey.MissileGrProperty);
        CannonProperty = unitData.Get<CannonProperty>(CloudMsgKey.CannonProperty);
        LastDecoyFireId = unitData.GetInt(CloudMsgKey.DecoyFireId);
        (decoyToTime, ActiveDecoyList) = (0, new(DecoysASalvo));
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        LeftMissileFireTime = RightMissileFireTime = LeftMissileGrFireTime = RightMissileGrFireTime = LongAgo;
    }

    /// <summary>Releases a salvo of decoys, if the plane is active in the scene.</summary>
    public void DecoyFire_Base()
    {
        if (WorldObject.ActiveInScene) TestFireDecoy();
    }

    /// <summary>Releases a salvo of decoys without that check. It is no test; scripts know it by this name.</summary>
    public void TestFireDecoy() => StartRoutine(FireDecoy());

    /// <summary>Distance from the plane to the nearest decoy in metres; the largest float if there is none.</summary>
    public float GetNearestDecoyDistance() => GetNearestDecoyDistance(UnitManager.ViewRoot().Position);

    /// <summary>Distance from a point to the nearest decoy in metres; the largest float if there is none.</summary>
    public float GetNearestDecoyDistance(Vector3 from)
    {
        var nearest = float.MaxValue;
        foreach (var decoy in ActiveDecoyList ?? [])
            if (decoy.Exists())
                nearest = MathF.Min(nearest, Vector3.Distance(decoy.Transform.Position, from));

        return nearest;
    }

    public ColorSmoke? GetActiveColorSmoke(int colorId) =>
        colorSmokeDic.TryGetValue(colorId, out var smoke) && smoke.Exists() && smoke.IsActive ? smoke : null;

    /// <summary>Remaining seconds of a colour's smoke.</summary>
    [PublicApi]
    public float GetColorSmokeRemain(int colorId) => GetActiveColorSmoke(colorId).OrNull()?.Remain ?? 0;

    /// <summary>The smoke that is currently visible.</summary>
    [PublicApi]
    public ColorSmoke? FindActiveColorSmoke()
    {
        foreach (var smoke in colorSmokeDic.Values)
            if (smoke.Exists() && smoke.IsActive && !smoke.IsPause)
                return smoke;

        return null;
    }

    /// <summary>Removes smoke that has ended.</summary>
    public void ClearColorSmoke(int colorId) => colorSmokeDic.Remove(colorId);

    /// <summary>Starts, pauses or stops coloured smoke, as reported by another client.</summary>
    /// <param name="sustain">Seconds that are left.</param>
    public void ReleaseColorSmoke_Base(int colorId, int result, float sustain)
    {
        var smoke = colorSmokeDic.GetValueOrDefault(colorId).OrNull() ?? StartColorSmoke(colorId, sustain);
        if (!smoke.Exists()) return;
        smoke.ResetEffectSustain(sustain);
        smoke.PauseEffect(result is not (SmokeStarted or SmokeResumed));
    }

    protected ColorSmoke? StartColorSmoke(int colorId, float sustain)
    {
        var smoke = GenericPoolManager<ColorSmoke>.CreatePooled(Transform.Position, Quaternion.Identity);
        if (!smoke.Exists()) return null;
        smoke.StartEffect(UnitManager, SmokePoint, colorId, sustain);
        return colorSmokeDic[colorId] = smoke;
    }

    IEnumerator FireDecoy()
    {
        var decoys = ActiveDecoyList ??= new(DecoysASalvo);
        decoys.Clear();
        var speed = GetSpeed();
        var root = UnitManager.ViewRoot();
        if (DecoyProperty != null) UnitsAudioHelper.PlayClip($"Decoy_fire_{DecoyProperty.Id}", Transform.Position);

        for (var i = 0; i < DecoysASalvo && IsAlive; i++)
        {
            var aside = Rng.Range(10f, 20f) * (Rng.Range(0, 100) < 50 ? -1 : 1);
            var velocity = 0.5f * speed * root.Forward + aside * root.Right - Rng.Range(3f, 8f) * root.Up;
            var decoy = GenericPoolManager<DecoyOne>.CreatePooled(root.Position, Quaternion.Identity);
            if (decoy.Exists())
            {
                decoys.Add(decoy);
                decoy.StartMove(UnitManager.HashCode, DecoyProperty?.Id ?? 0, velocity);
            }

            if (!IsDecoyActive) decoyToTime = Time.Now + (DecoyProperty?.Sustain ?? 0);
            yield return Yielders.GetWaitForSeconds(DecoyInterval);
        }
    }
}
