namespace OrrinEngine.Tests;

public class PreferencesTests
{
    public PreferencesTests() => Engine.Reset();

    [Fact]
    public void SavedValuesComeBackWithTheirTypes()
    {
        Preferences.SetInt("int", -3);
        Preferences.SetFloat("float", 1);
        Preferences.SetFloat("fraction", 0.1f);
        Preferences.SetString("text", "5");
        Preferences.SetInt("gone", 1);
        Preferences.DeleteKey("gone");
        Preferences.Save();
        Preferences.SetInt("unsaved", 1);
        Preferences.Reload();

        Assert.Equal((-3, 1f, 0.1f, "5"), (Preferences.GetInt("int"), Preferences.GetFloat("float"), Preferences.GetFloat("fraction"), Preferences.GetString("text")));
        Assert.Equal((9, "x"), (Preferences.GetInt("text", 9), Preferences.GetString("missing", "x")));
        Assert.False(Preferences.HasKey("gone") || Preferences.HasKey("unsaved"));
    }

    [Fact]
    public void OnlyTheOwnerCanReadThem()
    {
        if (OperatingSystem.IsWindows()) return;
        Preferences.SetString("session", "abc");
        Preferences.Save();

        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(LocalFiles.PathOf("preferences.json")));
        Assert.Equal("preferences.json", Path.GetFileName(Assert.Single(Directory.GetFiles(Host.DataFolder))));
    }

    [Fact]
    public void ADamagedFileIsSetAside()
    {
        LocalFiles.WriteText("preferences.json", "{\"coins\": 5");

        Assert.Equal(0, Preferences.GetInt("coins"));
        Preferences.SetInt("coins", 1);
        Preferences.Save();
        Assert.Equal("{\"coins\": 5", LocalFiles.ReadText("preferences.json.damaged"));
    }

    [Fact]
    public void ADamagedFileThatCannotBeSetAsideStaysAndStopsNothing()
    {
        LocalFiles.WriteText("preferences.json", "{");
        Directory.CreateDirectory(LocalFiles.PathOf("preferences.json.damaged"));

        Preferences.SetInt("coins", 1);
        Preferences.Save();
        Assert.Equal((1, "{"), (Preferences.GetInt("coins"), LocalFiles.ReadText("preferences.json")));
    }
}
