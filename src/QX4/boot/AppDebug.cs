using Zarn.Common;

namespace Zarn;

/// <summary>Lets testers reset the game. On iOS, where there is no other way, a preference triggers it.</summary>
[ExecutionOrder(StepOrder.First)]
public sealed class AppDebug : SceneBehaviour
{
    protected override void OnCreated()
    {
        if (Host.System == HostSystem.IOS && Preferences.GetInt("IsResetAllData") == 1) Utility.ResetAllData();
    }
}
