namespace Zarn;

/// <summary>On the model of a missile battery, whose rail is empty for a while after each launch.</summary>
public class MissileBatteryModelHierarchyKeeper : BatteryModelHierarchyKeeper
{
    [Stored] public WorldObject? missileModel;

    public override void SetUp(VirtualBarrel? barrel)
    {
        base.SetUp(barrel);
        Reset();
    }

    public void Reset()
    {
        CancelCalls(nameof(ShowMissileModel));
        ShowMissileModel();
    }

    /// <summary>Hides the missile for some seconds from now.</summary>
    public void ReloadMissileModel(float delay)
    {
        missileModel.OrNull()?.SetActive(false);
        CancelCalls(nameof(ShowMissileModel));
        CallLater(nameof(ShowMissileModel), delay);
    }

    public void ShowMissileModel() => missileModel.OrNull()?.SetActive(true);
}
