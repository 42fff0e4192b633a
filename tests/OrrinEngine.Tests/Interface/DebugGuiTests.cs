/*
 * Checks that the widgets of DebugGui live only while OnGui asks for them. Tool draws up to three
 * of them each frame; the test clicks and types through TestPage, finding each row by the name of
 * its kind.
 */
namespace OrrinEngine.Tests;

public class DebugGuiTests
{
    [Fact]
    public void WidgetsWorkForAsLongAsTheyAreAskedFor()
    {
        var page = new TestPage();
        var tool = new WorldObject("Tool").AddComponent<Tool>();
        // There are no rows to find or click before OnGui has run.
        Engine.Step();
        Engine.Step();

        page.Click(100, Height("Button"));
        Assert.Equal(1, tool.Clicks);

        page.Click(400, Height("TextField"));
        page.Type("7");
        Assert.Equal("Mach 7", tool.Speed);
        // The text that the tool hands in wins over what the field still shows.
        tool.Speed = "slow";
        Engine.Step();
        Assert.Equal("slow", tool.Speed);

        tool.HasButton = false;
        Engine.Step();
        Assert.Equal(["Label", "TextField"], Rows().Select(row => row.Name));
        tool.Enabled = false;
        Engine.Step();
        Assert.Empty(Rows());
    }

    static IEnumerable<DebugGuiRow> Rows() => WorldObject.FindComponents<DebugGuiRow>();

    /// <summary>
    /// Taken anew for each click, as rows may come and go.
    /// </summary>
    static float Height(string row) => Rows().First(r => r.Name == row).Transform.Position.Y;

    sealed class Tool : SceneBehaviour
    {
        public bool HasButton = true;
        public int Clicks;
        public string Speed = "Mach ";

        protected internal override void OnGui()
        {
            DebugGui.Label("<b>Speed</b>");
            if (HasButton && DebugGui.Button("Faster")) Clicks++;
            Speed = DebugGui.TextField("Now", Speed);
        }
    }
}
