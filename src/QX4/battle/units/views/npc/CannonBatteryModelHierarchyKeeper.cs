namespace Zarn;

/// <summary>On the model of a cannon battery or a tank.</summary>
public class CannonBatteryModelHierarchyKeeper : BatteryModelHierarchyKeeper;
