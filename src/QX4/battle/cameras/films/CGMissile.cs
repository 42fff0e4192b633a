using System.Collections;

namespace Zarn;

/// <summary>A missile in a cutscene. It flies straight ahead and hits nothing.</summary>
public class CGMissile : SceneBehaviour
{
    const float FullSpeed = 700;

    float speed;

    /// <summary>Seconds until its object is deactivated.</summary>
    [Stored] public float disappearTime = 5;

    /// <summary>The glowing head, which is turned towards the camera.</summary>
    [Stored] public Transform? redHead;

    /// <summary>The motor's light and smoke, activated at the launch.</summary>
    [Stored] public WorldObject? exhaust;

    public void Fire()
    {
        if (WorldObject.ActiveInScene) StartRoutine(Fly());
    }

    protected override void OnUpdate()
    {
        if (redHead.Exists() && Camera.Main.OrNull() is { } camera) redHead.LookAt(camera.Transform.Position);
    }

    IEnumerator Fly()
    {
        exhaust.OrNull()?.SetActive(true);
        for (var passTime = 0f; passTime < disappearTime; passTime += Time.Delta)
        {
            speed = Mathx.Lerp(speed, FullSpeed, Time.Delta);
            Transform.Translate(new Vector3(0, 0, speed * Time.Delta));
            yield return null;
        }

        WorldObject.SetActive(false);
    }
}
