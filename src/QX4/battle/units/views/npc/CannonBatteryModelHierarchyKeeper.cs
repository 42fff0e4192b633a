namespace Zarn;

/// <summary>The component on the model of a cannon battery or a tank.</summary>
public class CannonBatteryModelHierarchyKeeper : BatteryModelHierarchyKeeper;
