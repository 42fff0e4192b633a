namespace OrrinEngine.Tests;

public class AppStateTests
{
    [Fact]
    public void ComponentsHearOfEachChangeOnce()
    {
        Engine.Reset();
        var ear = new WorldObject("ear").AddComponent<Ear>();
        ear.Enabled = false;

        AppState.Update(focused: true, paused: false);
        AppState.Update(focused: false, paused: true);
        AppState.Update(focused: false, paused: true);
        AppState.Update(focused: true, paused: false);

        Assert.Equal(["pause True", "focus False", "pause False", "focus True"], ear.Heard);
    }

    sealed class Ear : SceneBehaviour
    {
        public List<string> Heard { get; } = [];

        protected internal override void OnAppPause(bool paused) => Heard.Add($"pause {paused}");

        protected internal override void OnAppFocus(bool focused) => Heard.Add($"focus {focused}");
    }
}
