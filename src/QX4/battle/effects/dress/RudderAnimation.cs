/*
 * Turns one control surface of a plane, either from the player's stick in a battle or from values
 * passed to SimulateFlyTween on a parked plane. OnCreated works out the kind and side from the
 * object's name, and OnStart needs both to pick the deflections from the angle table. OnUpdate
 * then smooths the surface towards its target each frame. Spoilers follow only the speedDown flag,
 * which messages or the simulation set; the other kinds follow currentAcceleration.
 */
using System.Text.RegularExpressions;
using Zarn.QX4;

namespace Zarn;

/// <summary>Moves a rudder, flap or air brake according to the player's flight. The object's name identifies it, for example "Cinder_WingL".</summary>
public partial class RudderAnimation : SceneBehaviour
{
    // Seconds of smoothing.
    const float BrakeOut = 0.12f;
    const float BrakeIn = 0.2f;
    const float Roll = 0.5f;
    const float Pitch = 0.25f;

    // A template that names no plane gets all four from the object's name.
    [Stored] public RudderType RudderType;
    [Stored] public bool IsLeft = true;
    [Stored] public bool IsUp = true; // the brake opens on the back, not on the belly
    [Stored] public string PlaneName = "";

    /// <summary>The control input: x turns right, y pitches down, each from -1 to 1.</summary>
    public Vector2 currentAcceleration;

    // Degrees at full deflection.
    float maxRotateAngleTail = 25; // both sides together
    /// <summary>
    /// SetWing stores a negative value here for the left side, so the sign carries the side and
    /// OnUpdate needs no case for it.
    /// </summary>
    float maxRotateAngleWing = 90; // against each other
    /// <summary>
    /// Stays in use when the table has no brake angle for the plane.
    /// </summary>
    Vector3 speedDownAngle = new(60, 0, 0);

    Vector3 angleSpoiler;
    Vector3 velocitySpeedDown;
    float angleTail;
    float angleWing;
    float velocityTrail;
    float velocityWing;
    bool speedDown;
    /// <summary>
    /// True only once the brake's listeners have been added, so OnDestroyed knows whether there is
    /// anything to remove.
    /// </summary>
    bool speedEffect;
    FlyController? pilot;
    TakeOffAndLandController? tolCtrl;

    public bool IsSimulating { get; private set; }

    /// <summary>False while the plane rolls on the ground.</summary>
    public bool CanAnim => !tolCtrl.Exists() || !tolCtrl.InControlling || tolCtrl.CanAnimRudder;

    /// <summary>
    /// "Cinder_WingL" gives Wing, left, not up. IsUp matters only for spoilers, so the other kinds
    /// return false.
    /// </summary>
    public static (RudderType Kind, bool IsLeft, bool IsUp) Recognize(string name)
    {
        // A spoiler is left unless its name contains "_SpoilerR", and a final X puts it on the
        // belly: "Cinder_SpoilerRX" is right and not up.
        if (name.Contains("_Spoiler", StringComparison.Ordinal))
            return (RudderType.Spoiler, !name.Contains("_SpoilerR", StringComparison.Ordinal), !name.EndsWith('X'));

        // The front wing must be tested first, because a name such as "Cinder_WingQL" also matches
        // the pattern for flaps.
        var kind = FrontWing().IsMatch(name) ? RudderType.FrontHorizontalTrail
            : Flap().IsMatch(name) ? RudderType.Wing
            : Tailplane().IsMatch(name) ? RudderType.HorizontalTrail
            : name.Contains("_TailV", StringComparison.Ordinal) ? RudderType.VerticalTrail
            : RudderType.None;
        return (kind, kind is not (RudderType.VerticalTrail or RudderType.None) && name.EndsWith('L'), false);
    }

    /// <summary>The deflection in the table; 0 if the plane has none.</summary>
    public static float GetCfgValue(StringFloatDictionary? dic, string key, RudderType rudderType) => dic?.GetValueOrDefault(key) ?? 0;

    public static float EnsureFloat(float val) => float.IsFinite(val) ? val : 0;

    /// <summary>Moves the surface on a parked plane.</summary>
    public void SimulateFlyTween(Vector2 acceleration, bool speedDown)
    {
        // Lets OnUpdate run without a battle, and stops it from overwriting the given input with
        // the stick's.
        IsSimulating = true;
        currentAcceleration = acceleration;
        this.speedDown = speedDown;
    }

    public void StopFlyTween()
    {
        IsSimulating = false;
        // Outside a battle OnUpdate no longer runs after this, so the neutral pose has to be set
        // here.
        Transform.LocalRotation = Quaternion.Identity;
    }

    protected override void OnCreated()
    {
        if (GetComponent<RudderAnimation>().OrNull() != this) Log.Error($"MultipleComponent : {PlaneName} {Name}", this);
        // A template that names its plane keeps its own stored kind and side; the object's name is
        // then not read.
        if (PlaneName != "") return;
        (RudderType, IsLeft, IsUp) = Recognize(Name);
        PlaneName = Name.Split('_')[0];
        if (RudderType == RudderType.None) Log.Error($"RudderType is None {PlaneName} {Name}", this);
    }

    protected override void OnStart()
    {
        var data = Loader.ScriptableConfigLoader<RudderAngleData>("RudderAngleData");
        // Without an entry for the plane, the default deflections above stay in force.
        if (data.Exists() && data.RudderAngles.TryGetValue(PlaneName, out var angles))
            SetUp(angles);
        else
            Log.Error($"PlaneRudderAngleDataMgr not contain : {PlaneName}", this);

        // On a parked plane the pilot and the controller stay null, and the surface moves only
        // through SimulateFlyTween.
        if (!BattleManager.Exist) return;
        tolCtrl = WorldObject.GetComponentInParent<TakeOffAndLandController>(includeInactive: true);
        pilot = WorldObject.GetComponentInParent<FlyController>(includeInactive: true);
        speedEffect = RudderType == RudderType.Spoiler && data.Exists() && data.EnableSpeedDownEffect;
        if (!speedEffect) return;
        Messenger.AddListener("InUpSpeed", CloseBrake);
        Messenger.AddListener("InAdjustSpeed", CloseBrake);
        Messenger.AddListener("NormalSpeed", CloseBrake);
        Messenger.AddListener("InDownSpeed", OpenBrake);
    }

    protected override void OnDestroyed()
    {
        if (!speedEffect) return;
        Messenger.RemoveListener("InUpSpeed", CloseBrake);
        Messenger.RemoveListener("InAdjustSpeed", CloseBrake);
        Messenger.RemoveListener("NormalSpeed", CloseBrake);
        Messenger.RemoveListener("InDownSpeed", OpenBrake);
    }

    /// <summary>
    /// Clears the smoothing state along with the pose; otherwise a surface enabled again would jump
    /// back to its old angle and carry on with its old velocity.
    /// </summary>
    protected override void OnDisabled()
    {
        (speedDown, currentAcceleration) = (false, default);
        (angleSpoiler, velocitySpeedDown) = (default, default);
        angleTail = 0;
        angleWing = 0;
        velocityTrail = 0;
        velocityWing = 0;
        Transform.LocalRotation = Quaternion.Identity;
    }

    protected override void OnUpdate()
    {
        if (!BattleManager.Exist && !IsSimulating) return;
        if (RudderType == RudderType.Spoiler)
        {
            var target = speedDown ? speedDownAngle : default;
            angleSpoiler = Mathx.SmoothDamp(angleSpoiler, target, ref velocitySpeedDown, speedDown ? BrakeOut : BrakeIn, Time.Delta);
            Transform.LocalEuler = angleSpoiler;
            return;
        }

        if (!IsSimulating) currentAcceleration = ReadStick();
        if (RudderType == RudderType.VerticalTrail)
        {
            // The rudder turns against the input: with a maximum of 25, full right (x = 1) aims at
            // -25 degrees.
            Follow(ref angleTail, -maxRotateAngleTail * currentAcceleration.X, ref velocityTrail, Roll);
            Transform.LocalEuler = new Vector3(0, angleTail, 0);
        }
        else if (RudderType != RudderType.None)
        {
            Follow(ref angleWing, maxRotateAngleWing * currentAcceleration.X, ref velocityWing, Roll);
            Follow(ref angleTail, -maxRotateAngleTail * currentAcceleration.Y, ref velocityTrail, Pitch);
            // Roll and pitch are smoothed separately and then added. With 25 for the tail and 30
            // for the wing, x = 1 and y = 1 lead to -30 - 25 = -55 degrees on the left and 30 - 25
            // = 5 on the right.
            Transform.LocalEuler = new Vector3(angleTail + angleWing, 0, 0);
        }
    }

    /// <summary>Turns a part towards an angle. Invalid numbers are replaced, because they would leave the part without a pose for good.</summary>
    static void Follow(ref float angle, float target, ref float velocity, float seconds)
    {
        angle = EnsureFloat(Mathx.SmoothDampAngle(angle, target, ref velocity, seconds, Time.Delta));
        // The velocity is fed into the next step, so one invalid value would spoil every later
        // angle.
        velocity = EnsureFloat(velocity);
    }

    Vector2 ReadStick()
    {
        // Returns neutral input rather than stopping the update, so the surface glides back to its
        // middle position.
        if (!pilot.Exists() || EnterAnimMgr.IsAnimPlaying || !CanAnim) return default;
        var input = pilot.inputSystem.GetInput();
        // The axes are swapped: the input's Y is the roll and its X the pitch.
        return new Vector2(input.Y, input.X);
    }

    void SetUp(RudderAngle angles)
    {
        switch (RudderType)
        {
            case RudderType.Spoiler:
                SetBrake(angles.Spoiler, "Angle");
                // Read second so that an angle for the back or belly replaces the general one; a
                // missing key leaves the earlier value.
                SetBrake(angles.Spoiler, IsUp ? "Angle_Up" : "Angle_Down");
                break;
            case RudderType.VerticalTrail:
                maxRotateAngleTail = angles.VerticalTrail;
                break;
            case RudderType.HorizontalTrail:
                SetWing(angles.HorizontalTrail);
                break;
            case RudderType.Wing:
                SetWing(angles.Wing);
                break;
            case RudderType.FrontHorizontalTrail:
                SetWing(angles.FrontHorizontalTrail);
                // A surface ahead of the wing must tilt the opposite way to the tailplane for the
                // same pitch. Only the pitch is reversed, not the roll.
                maxRotateAngleTail = -maxRotateAngleTail;
                break;
        }
    }

    void SetBrake(StringVector3Dictionary angles, string key)
    {
        if (!angles.TryGetValue(key, out var angle)) return;
        // The table holds the angle of the upper left brake. (60, 10, 0) becomes (-60, -10, 0) for
        // the lower right one.
        speedDownAngle = new Vector3(IsUp ? angle.X : -angle.X, IsLeft ? angle.Y : -angle.Y, angle.Z);
    }

    void SetWing(StringFloatDictionary angles)
    {
        // A missing key gives 0, not the default, so the surface then ignores that input.
        maxRotateAngleTail = GetCfgValue(angles, "Tail", RudderType);
        maxRotateAngleWing = GetCfgValue(angles, "Wing", RudderType) * (IsLeft ? -1 : 1);
    }

    /// <summary>
    /// Only sets the target; OnUpdate does the movement.
    /// </summary>
    void OpenBrake() => speedDown = true;

    void CloseBrake() => speedDown = false;

    [GeneratedRegex(@"\w+_WingQ[LR]$")]
    private static partial Regex FrontWing();

    [GeneratedRegex(@"\w+_Wing.*[LR]$")]
    private static partial Regex Flap();

    [GeneratedRegex(@"\w+_TailH[LR]")]
    private static partial Regex Tailplane();
}
