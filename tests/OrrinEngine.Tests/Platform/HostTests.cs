/*
 * Pins down how the engine answers questions about the machine it runs on, and in which order an
 * answer is looked up. Each test replaces one answer through static members of Host or Settings,
 * then reads it back through the same public surface. That state is shared by the process, so the
 * constructor resets the engine before every test.
 */
namespace OrrinEngine.Tests;

public class HostTests
{
    public HostTests() => Engine.Reset();

    [Theory]
    [InlineData("https://example.com/a?b=c&d=$(rm)", true)]
    [InlineData("http://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("calc.exe", false)]
    [InlineData("", false)]
    public void OnlyWebAddressesAreOpened(string address, bool opens)
    {
        // Stays null unless Host calls the replaced browser, so a refused address must both answer
        // false and never reach the browser.
        Uri? opened = null;
        Host.Browser = url => opened = url;

        Assert.Equal(opens, Host.OpenUrl(address));
        Assert.Equal(opens, opened is not null);
    }

    [Fact]
    public void AnswersCanBeSetAndComeBack()
    {
        // Read before anything is replaced, because setting null below must lead back to exactly
        // this id.
        var id = Host.DeviceId;
        Host.System = HostSystem.Android;
        Host.DeviceId = "test";
        Assert.True(Host.IsAndroid && Host.IsMobile && !Host.IsDesktop);

        Host.DeviceId = null;
        Assert.Equal(id, Host.DeviceId);

        Host.DeviceId = "test";
        Engine.Reset();
        Assert.True(Host.IsDesktop);
        Assert.NotEqual("test", Host.DeviceId); // the same id only where the system has one: the data folder is new
    }

    [Fact]
    public async Task AQuestionThatNobodyCanShowIsAnsweredNo()
    {
        // After the reset no dialog is plugged in, so Ask must end with false instead of waiting
        // for an answer.
        Assert.False(await Host.Ask(new DialogRequest("Update", "Download now?", "Yes", "No")));
        Host.Dialog = request => Task.FromResult(request.Yes == "Yes");
        Assert.True(await Host.Ask(new DialogRequest("Update", "Download now?", "Yes", "No")));
    }

    [Fact]
    public void TheEnvironmentOverridesSettings()
    {
        Environment.SetEnvironmentVariable("QX4_APP_VERSION", "9.9");
        try
        {
            Assert.Equal("9.9", Host.AppVersion);
            // A value set at run time wins over the environment: 9.9 becomes 1.2 while the
            // variable still exists.
            Settings.Set("app.version", "1.2");
            Assert.Equal("1.2", Host.AppVersion);
        }
        finally
        {
            Environment.SetEnvironmentVariable("QX4_APP_VERSION", null);
        }

        Assert.Equal("com.zarnapps.qx4.x", Settings.Text("app.id"));
    }

    [Fact]
    public void ALoadedFileOverridesSettingsAndAReplacedDeviceIdIsUsed()
    {
        var path = LocalFiles.PathOf("client.json");
        LocalFiles.WriteText("client.json", """{ "app": { "deviceId": "second" } }""");
        Assert.True(Settings.Load(path));
        Assert.Equal(("second", "com.zarnapps.qx4.x"), (Host.DeviceId, Settings.Text("app.id")));
        // A failed load also drops what the earlier file gave: "second" is gone and the device id
        // setting reads as empty.
        LocalFiles.WriteText("client.json", "no JSON");
        Assert.False(Settings.Load(path));
        Assert.Equal("", Settings.Text("app.deviceId"));
    }
}
