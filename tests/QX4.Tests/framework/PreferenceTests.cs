/*
 * Checks that ZarnPrefs passes its calls to whichever store Init was given, starts with the
 * engine's Preferences, and returns to them on Init(null). Fixed answers reads with constants and
 * ignores writes, so the value read tells which store replied.
 */
using Zarn;

namespace QX4.Tests;

public class PreferenceTests
{
    public PreferenceTests() => Engine.Reset();

    [Fact]
    public void AnotherStoreTakesOverWithoutTouchingTheFirst()
    {
        ZarnPrefs.SetString("k", "engine's");
        Assert.Equal("engine's", Preferences.GetString("k"));

        ZarnPrefs.Init(new Fixed());
        // Goes to Fixed, which does nothing; the engine's value must still be there at the end.
        ZarnPrefs.DeleteAll();
        Assert.Equal("fixed", ZarnPrefs.GetString("k"));

        ZarnPrefs.Init(null);
        Assert.Equal("engine's", ZarnPrefs.GetString("k"));
    }

    sealed class Fixed : IPlayerPrefs
    {
        public void SetInt(string key, int value) { }
        public int GetInt(string key, int defaultValue = 0) => 1;
        public void SetFloat(string key, float value) { }
        public float GetFloat(string key, float defaultValue = 0) => 1;
        public void SetString(string key, string value) { }
        public string GetString(string key, string defaultValue = "") => "fixed";
        public bool HasKey(string key) => true;
        public void DeleteKey(string key) { }
        public void DeleteAll() { }
        public void Save() { }
    }
}
