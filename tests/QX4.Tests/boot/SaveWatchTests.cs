/*
 * Checks how long a changed preference may stay in memory before SaveWatch writes it to
 * preferences.json, with and without a BattlefieldMgr in the world.
 */
using Nexo;
using Zarn;

namespace QX4.Tests.Boot;

public sealed class SaveWatchTests
{
    /// <summary>A write would cost a frame of the flight.</summary>
    [Theory]
    [InlineData(false, 1.5)]
    [InlineData(true, 31)]
    public void AKilledGameLosesASecondOfChangesInTheHangarAndHalfAMinuteInFlight(bool isFlying, double seconds)
    {
        Engine.Reset();
        new WorldObject().AddComponent<SaveWatch>();
        if (isFlying) new WorldObject().AddComponent<BattlefieldMgr>();
        Engine.StepFor(2);

        Preferences.SetFloat("Volume", 0.25f);
        // In flight the file must still lack the change after 5 seconds and hold it after 5 + 31 =
        // 36.
        Engine.StepFor(isFlying ? 5 : 0);
        Assert.False(IsOnDisk());
        Engine.StepFor(seconds);
        Assert.True(IsOnDisk());

        static bool IsOnDisk() => LocalFiles.ReadText("preferences.json")!.Contains("Volume");
    }
}
