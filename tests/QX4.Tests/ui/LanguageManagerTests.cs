namespace QX4.Tests;

public class LanguageManagerTests
{
    public LanguageManagerTests() => Engine.Reset();

    [Theory]
    [InlineData(HostSystem.Android, SystemLanguage.Chinese, "tw", null, SystemLanguage.ChineseTraditional)]
    [InlineData(HostSystem.Android, SystemLanguage.Chinese, "CN", null, SystemLanguage.ChineseSimplified)]
    [InlineData(HostSystem.Linux, SystemLanguage.German, "DE", null, SystemLanguage.German)]
    [InlineData(HostSystem.Linux, SystemLanguage.Unknown, "TH", null, SystemLanguage.English)]
    [InlineData(HostSystem.Linux, SystemLanguage.German, "DE", "French", SystemLanguage.French)]
    [InlineData(HostSystem.Linux, SystemLanguage.German, "DE", "Klingon", SystemLanguage.English)]
    public void TheLanguageIsThePlayersOrTheDevices(HostSystem system, SystemLanguage device, string country, string? chosen, SystemLanguage expected)
    {
        Host.System = system;
        Host.Language = device;
        Host.CountryCode = country;
        if (chosen != null) Preferences.SetString(LanguageManager.LanguageKey, chosen);
        new WorldObject().AddComponent<LanguageManager>();
        Assert.Equal(expected, LanguageManager.CurrentLanguage);
        Assert.Equal(chosen == "French", Preferences.HasKey(LanguageManager.LanguageKey));
    }

    [Fact]
    public void ATextThatCannotBeShownIsItsKey()
    {
        using var log = new LogCapture();
        LanguageManager.I18N.AddKV("Blank", "   ");
        LanguageManager.I18N.AddKV("Level", "Level {0}\\nof {1}");
        Assert.Equal("Blank", LanguageManager.GetValue("Blank"));
        Assert.Equal("Missing", LanguageManager.GetValue("Missing"));
        Assert.Equal("", LanguageManager.GetValue(null));
        Assert.Equal("Level 5\nof 9", LanguageManager.GetValue("Level", 5, 9));
        Assert.Empty(log.Lines);

        Assert.Equal("Level", LanguageManager.GetValue("Level", 5));
        Assert.Single(log.Lines);
    }
}
