/*
 * Checks the ids that Identifys keeps in the preferences and what Utility.ResetAllData deletes.
 */
using Zarn;
using Zarn.Common;

namespace QX4.Tests;

public class DeviceTests
{
    public DeviceTests() => Engine.Reset();

    [Fact]
    public void AnInstallationKeepsItsId()
    {
        var id = Identifys.InstallId;
        Assert.Matches("^[0-9a-f]{32}$", id);
        Assert.Equal((id, id), (Identifys.InstallId, Preferences.GetString("InstallId")));
    }

    /// <summary>
    /// An id from GetDeviceId wins over the system's, and dashes are removed. In the last case
    /// neither source gives a usable id, so the result is null and nothing is saved.
    /// </summary>
    [Theory]
    [InlineData("ab-cd", "", "abcd")]
    [InlineData("ab-cd", "ef-01", "ef01")]
    [InlineData("CD9E459E-A708A948D5C2F5A6CA8838CF", null, null)]
    public void ADeviceHasAnIdThatNoOtherHas(string system, string? given, string? expected)
    {
        Host.DeviceId = system;
        Identifys.GetDeviceId = () => given;
        Assert.Equal(expected, Identifys.DeviceId);
        Assert.Equal(expected != null, Preferences.HasKey("DeviceId"));
    }

    [Fact]
    public void AResetDeletesTheGamesOwnFolderOnly()
    {
        LocalFiles.WriteText("letter", "private");
        Preferences.SetInt("level", 3);
        Utility.ResetAllData();
        Assert.True(LocalFiles.Exists("letter"));
        Assert.False(Preferences.HasKey("level"));

        // The folder now ends with the game's AppId and may be deleted whole. Before, it did not,
        // so the letter survived and only the preferences went.
        Host.DataFolder = Path.Combine(Host.DataFolder, Host.AppId);
        LocalFiles.WriteText("database.db", "");
        Utility.ResetAllData();
        Assert.False(Directory.Exists(Host.DataFolder));
    }
}
