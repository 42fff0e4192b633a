/*
 * Eases a wing's Y angle towards one of three targets as speed messages arrive. OnStart mirrors
 * the angles for the right side, sets the resting pose and subscribes; each message then runs a
 * handler that calls RotateTo, and the handlers share the current angle and its velocity. There is
 * no update method, so the wing moves only while messages keep coming. Outside a battle nothing is
 * subscribed.
 */
namespace Zarn;

/// <summary>Sweeps a wing back while the player accelerates, and forward while he slows down.</summary>
public class RotateWing : SceneBehaviour
{
    const float SecondsToSweep = 1;
    const float SecondsToSpread = 0.17f;

    [Stored] public bool isLeft;

    // Degrees.
    [Stored] public float slowAngle = 40;
    [Stored] public float normalAngle = 20;
    [Stored] public float speedAngle;

    [Stored] public float speedToNormalTime = 0.2f;

    /// <summary>
    /// Stored at start so that OnDestroyed removes the listeners exactly when OnStart added them,
    /// even if the battle manager has gone by then.
    /// </summary>
    bool inBattlefield;
    float currentAngle;
    float velocity;

    /// <summary>Moves the wing one step towards an angle. Called every frame by an event of the flight.</summary>
    public void RotateTo(float targetAngle, float smoothTime)
    {
        currentAngle = Mathx.SmoothDampAngle(currentAngle, targetAngle, ref velocity, smoothTime, Time.Delta);
        Transform.LocalEuler = Transform.LocalEuler with { Y = currentAngle };
    }

    protected override void OnStart()
    {
        inBattlefield = BattleManager.Exist;
        if (!inBattlefield) return;
        // The right wing mirrors the left: 40 and 20 become -40 and -20.
        if (!isLeft) (slowAngle, normalAngle) = (-slowAngle, -normalAngle);
        currentAngle = normalAngle;
        Transform.LocalEuler = Transform.LocalEuler with { Y = currentAngle };
        Messenger.AddListener("InUpSpeed", SpeedUping);
        Messenger.AddListener("InDownSpeed", SpeedDowning);
        Messenger.AddListener("InAdjustSpeed", SpeedNormaling);
        Messenger.AddListener("NormalSpeed", SpeedNormaling);
    }

    protected override void OnDestroyed()
    {
        if (!inBattlefield) return;
        Messenger.RemoveListener("InUpSpeed", SpeedUping);
        Messenger.RemoveListener("InDownSpeed", SpeedDowning);
        Messenger.RemoveListener("InAdjustSpeed", SpeedNormaling);
        Messenger.RemoveListener("NormalSpeed", SpeedNormaling);
    }

    public void SpeedUping() => RotateTo(speedAngle, SecondsToSweep);

    public void SpeedDowning() => RotateTo(slowAngle, SecondsToSpread);

    public void SpeedNormaling() => RotateTo(normalAngle, speedToNormalTime);
}
