namespace Zarn;

/// <summary>
/// Shakes a part of a camera's rig when "ShakeCameraBegin" is broadcast with its type, until the shake ends or "ShakeCameraEnd" is broadcast.
/// </summary>
public class CameraShakeControl : SceneBehaviour
{
    /// <summary>The type of shake to which it reacts.</summary>
    [Stored] public ShakeType ShakeType;

    Vector3 orgPosition;
    bool isShaking;
    Tween? shake;

    /// <summary>True if a shake always continues to its end.</summary>
    protected virtual bool SwingsOn => ShakeType == ShakeType.ShootByRailGun;

    public void AddListener()
    {
        Messenger<int>.AddListener("ShakeCameraBegin", OnShakeCameraBegin);
        Messenger<int>.AddListener("ShakeCameraEnd", OnShakeCameraEnd);
    }

    public void RemoveListener()
    {
        Messenger<int>.RemoveListener("ShakeCameraBegin", OnShakeCameraBegin);
        Messenger<int>.RemoveListener("ShakeCameraEnd", OnShakeCameraEnd);
    }

    /// <summary>Starts a shake, unless one is in progress.</summary>
    public void OnShakeCameraBegin(int shakeType)
    {
        if (isShaking || shakeType != (int)ShakeType) return;
        isShaking = true;
        shake = Shake().OnComplete(EndShake);
    }

    public void OnShakeCameraEnd(int shakeType)
    {
        if (shakeType == (int)ShakeType) EndShake();
    }

    /// <summary>Returns the object to its original position.</summary>
    public void EndShake()
    {
        if (!isShaking) return;
        isShaking = false;
        if (!SwingsOn) shake!.Kill();
        Transform.LocalPosition = orgPosition;
    }

    public virtual Tween ShakeShootByMissile() => Jolt(0.5f, 2);

    public virtual Tween ShakeShootByCannon() => Jolt(0.2f, 0.5f);

    public virtual Tween ShakeBySonicBoom() => Jolt(0.7f, 0.5f);

    public Tween ShakeByRailGun()
    {
        Transform.ShakeRotation(2, Vector3.One, vibrations: 14);
        return Transform.ShakePosition(2, Vector3.One, vibrations: 14);
    }

    protected override void OnCreated()
    {
        orgPosition = Transform.LocalPosition;
        AddListener();
    }

    protected override void OnDestroyed() => RemoveListener();

    Tween Shake() => ShakeType switch
    {
        ShakeType.ShootByMissile => ShakeShootByMissile(),
        ShakeType.ShootByCannon => ShakeShootByCannon(),
        ShakeType.ShakeBySonicBoom => ShakeBySonicBoom(),
        _ => ShakeByRailGun(),
    };

    /// <summary>Shakes the camera. It runs in real time, so that slow motion does not stretch it.</summary>
    ShakeTween Jolt(float seconds, float strength) =>
        Transform.ShakePosition(seconds, new Vector3(strength), vibrations: (int)(seconds * 40)).SetClock(Clock.Real);
}
