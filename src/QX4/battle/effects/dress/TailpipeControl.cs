namespace Zarn;

/// <summary>Opens the petals of a nozzle while the player accelerates.</summary>
public class TailpipeControl : SceneBehaviour
{
    const float SecondsToOpen = 0.2f;

    // The petals of both sides. Any may be missing.
    [Stored] public Transform? l1;
    [Stored] public Transform? l2;
    [Stored] public Transform? l3;
    [Stored] public Transform? r1;
    [Stored] public Transform? r2;
    [Stored] public Transform? r3;

    /// <summary>The angle of open petals in degrees.</summary>
    [Stored] public float tailpipeAngle = 15;

    /// <summary>The current target angle in degrees.</summary>
    public float tempTailpipeAngle;

    bool inBattlefield;
    float tempAngle;
    float velocity;

    public void UpSpeed()
    {
        tempTailpipeAngle = tailpipeAngle;
        TailpipeAnim();
    }

    public void AdjustSpeed()
    {
        tempTailpipeAngle = 0;
        TailpipeAnim();
    }

    /// <summary>Moves the petals one step. Called every frame by an event of the flight.</summary>
    public void TailpipeAnim()
    {
        tempAngle = Mathx.SmoothDampAngle(tempAngle, tempTailpipeAngle, ref velocity, SecondsToOpen, Time.Delta);
        Turn(l1, -tempAngle, 0);
        Turn(r1, -tempAngle, 0);
        Turn(l2, 0, -tempAngle);
        Turn(r2, 0, tempAngle);
        Turn(l3, 0, tempAngle);
        Turn(r3, 0, -tempAngle);
    }

    protected override void OnStart()
    {
        inBattlefield = BattleManager.Exist;
        if (!inBattlefield) return;
        Messenger.AddListener("InUpSpeed", UpSpeed);
        Messenger.AddListener("InAdjustSpeed", AdjustSpeed);
        Messenger.AddListener("NormalSpeed", AdjustSpeed);
    }

    protected override void OnDestroyed()
    {
        if (!inBattlefield) return;
        Messenger.RemoveListener("InUpSpeed", UpSpeed);
        Messenger.RemoveListener("InAdjustSpeed", AdjustSpeed);
        Messenger.RemoveListener("NormalSpeed", AdjustSpeed);
    }

    static void Turn(Transform? petal, float x, float y)
    {
        if (petal.Exists()) petal.LocalEuler = new Vector3(x, y, 0);
    }
}
