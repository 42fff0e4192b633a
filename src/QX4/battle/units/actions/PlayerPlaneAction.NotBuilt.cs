namespace Zarn;

public partial class PlayerPlaneAction
{
    /// <summary>Not built yet: the locked air target.</summary>
    public Transform? LockedTarget => null;

    /// <summary>Not built yet: whether the cannon fires.</summary>
    public bool IsCannonFiring => false;

    /// <summary>Not built yet: whether a dog fight can begin.</summary>
    public bool CanDFM => false;
}
