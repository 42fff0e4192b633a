namespace Zarn;

/// <summary>Not built yet: a turret that aims. So far it only follows another client's.</summary>
public class VirtualBarrel : SceneBehaviour
{
    [Stored] public Transform? barrelTrans;
    [Stored] public Transform? muzzleTrans;
    [Stored] public bool freezeRotation;

    /// <summary>Sets the local rotations of both joints.</summary>
    public void SyncRotation(Quaternion barrelRotation, Quaternion muzzleRotation)
    {
        if (freezeRotation) return;
        if (barrelTrans.Exists()) barrelTrans.LocalRotation = barrelRotation;
        if (muzzleTrans.Exists()) muzzleTrans.LocalRotation = muzzleRotation;
    }
}
