/*
 * Replaces the base class's three jolts; for a missile, strength 0.2 instead of 2 and 50
 * vibrations instead of 20.
 */
namespace Zarn;

/// <summary>Shakes the cockpit view: with a smaller amplitude, but faster.</summary>
public class EngineRoomCameraShakeControl : CameraShakeControl
{
    /// <summary>
    /// EndShake then resets the position without killing the tween.
    /// </summary>
    protected override bool SwingsOn => true;

    public override Tween ShakeShootByMissile() => Transform.ShakePosition(0.5f, new Vector3(0.2f), vibrations: 50);

    public override Tween ShakeShootByCannon() => Transform.ShakePosition(0.2f, new Vector3(0.05f), vibrations: 100);

    public override Tween ShakeBySonicBoom() => Transform.ShakePosition(0.7f, new Vector3(0.05f), vibrations: 50);
}
