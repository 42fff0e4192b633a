namespace Zarn;

/// <summary>The component on the model of a missile battery. Its launcher is empty for a while after each shot.</summary>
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

    /// <summary>Hides the missile for some seconds.</summary>
    public void ReloadMissileModel(float delay)
    {
        missileModel.OrNull()?.SetActive(false);
        CancelCalls(nameof(ShowMissileModel));
        CallLater(nameof(ShowMissileModel), delay);
    }

    public void ShowMissileModel() => missileModel.OrNull()?.SetActive(true);
}
