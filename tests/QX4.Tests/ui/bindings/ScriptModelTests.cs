/*
 * Runs Lua snippets against a page's model and checks what the bound widgets show, or what the
 * script gets back. Most tests bind a widget or a list of the shared Row template, run a script
 * with ScriptedPage.Run, and compare the visible texts or an evaluated expression. Later tests go
 * the other way, from a button or slider into script functions, and the last one checks that a
 * removed row can be garbage collected.
 */
using System.Runtime.CompilerServices;
using UIBinding;

namespace QX4.Tests.UI;

/// <summary>What a page's script may do with its model.</summary>
public class ScriptModelTests
{
    const string List = """{ "is": "VistaItemCollectionBinding", "Path": "Rows", "TemplatePath": "Row" }""";
    /// <summary>
    /// Ends in a space so that a test can append its own statements.
    /// </summary>
    const string ThreeRows = "model.Rows = { { Name = 'a' }, { Name = 'b' }, { Name = 'c' } } ";

    /// <summary>
    /// The format puts brackets around a value, which tells "nothing to show" from an empty value:
    /// unset and nil give "" and not "()". The last case stores a table that contains itself, which
    /// must neither recurse forever nor lose its identity when read back.
    /// </summary>
    [Theory]
    [InlineData("X", "", "")]
    [InlineData("X", "model.X = 'word'", "(word)")]
    [InlineData("X", "model.X = 1 model.X = 2.5", "(2.5)")]
    [InlineData("X", "model.X = 1 model.X = nil", "")]
    [InlineData("Plane.Name", "model.Plane = { Name = 'a' } model.Plane.Name = 'b'", "(b)")]
    [InlineData("Plane.Name", "model.Plane = { Name = 'a' } model.Plane = { Speed = 1 }", "")]
    [InlineData("Plane.Name", "model.Plane = { Name = 'a' } model.Plane = nil", "")]
    [InlineData("Plane.Name", "model.Plane = {} model.Plane = { Name = 'a' }", "(a)")]
    [InlineData("Rows.Count", "model.Rows = { 1, 2, 3 } model.Rows:Remove(1)", "(2)")]
    [InlineData("X", "local loop = {} loop.Loop = loop model.own = loop model.X = model.own == loop", "(True)")]
    public void ValuesAreShown(string path, string script, string shown)
    {
        using var page = new ScriptedPage($$"""{ "is": "Text" }, { "is": "VistaTextBinding", "Path": "{{path}}", "Format": "({0})" }""");
        page.Run(script);
        Assert.Equal(shown, page.Texts);
        Assert.Equal("", page.Errors);
    }

    /// <summary>
    /// The third case runs a b c, then x a b c after the insert, x a c after removing the third,
    /// and x a c y after the add. A row without a Name still has a text, hence the trailing space
    /// in "x ".
    /// </summary>
    [Theory]
    [InlineData("", "a b c")]
    [InlineData("model.Rows[2].Name = 'x'", "a x c")]
    [InlineData("model.Rows:Insert(1, { Name = 'x' }) model.Rows:Remove(3) model.Rows:Add { Name = 'y' }", "x a c y")]
    [InlineData("model.Rows = { model.Rows[3], model.Rows[2], model.Rows[1] }", "c b a")]
    [InlineData("model.Rows = { { Name = 'x' }, {} }", "x ")]
    [InlineData("model.Rows = nil", "")]
    [InlineData("model.Rows = nil model.Rows = { { Name = 'x' } }", "x")]
    public void ListsAreShown(string script, string shown)
    {
        using var page = new ScriptedPage(List);
        page.Run(ThreeRows + script);
        Assert.Equal(shown, page.Texts);
        Assert.Equal("", page.Errors);
    }

    [Fact]
    public void AnItemKeepsItsViewAndGivesItselfToCommands()
    {
        using var page = new ScriptedPage(List);
        page.Run(ThreeRows + "function page:Pick(row) picked = row.Name end");
        // The button is taken before the list is replaced. When it later reports the new second
        // row, the view must have been kept and rebound.
        var second = page.It.Child(1).GetComponent<Button>()!;
        page.Run("model.Rows = { {}, { Name = 'x' } }");
        second.OnSubmit();
        Assert.Equal("x", page.Eval("picked"));

        // A function on the row itself takes precedence over the page's function of the same name.
        page.Run("model.Rows[2].Pick = function(row) picked = 'own ' .. row.Name end");
        second.OnSubmit();
        Assert.Equal("own x", page.Eval("picked"));
    }

    [Fact]
    public void ListsNestAndItemsReachThePage()
    {
        // The leading slash makes "/Title" read from the page's model although the text sits
        // inside a group's item, so the title appears once per group.
        using var page = new ScriptedPage("""{ "is": "VistaItemCollectionBinding", "Path": "Groups", "TemplatePath": "Group" }""", "",
            ("ui_prefab/Group.json", $$"""{ "components": [{ "is": "Text" }, { "is": "VistaTextBinding", "Path": "/Title" }, {{List}}] }"""));
        page.Run("model.Groups = { { Rows = { { Name = 'a' } } }, { Rows = { { Name = 'b' } } } } model.Title = 'T' model.Groups[1].Rows:Add { Name = 'c' }");
        Assert.Equal("T a c T b", page.Texts);
    }

    [Fact]
    public void AScriptHearsOfEditsAndCanCorrectThem()
    {
        using var page = new ScriptedPage("""{ "is": "Slider" }, { "is": "VistaSliderBinding", "Path": "Volume", "Direction": "TwoWay" }""");
        // The handler writes to the value it is being told about: 0.5 stays, while 0 becomes 0.25.
        // Two edits must count as two, so the correction may not call the handler again.
        page.Run("model.Volume = 1 edits = 0 function page:OnVolumeChanged(value) edits = edits + 1 model.Volume = math.max(value, 0.25) end");
        foreach (var (entered, kept) in new[] { (0.5f, 0.5f), (0, 0.25f) })
        {
            page.Get<Slider>().Value = entered;
            Engine.StepFor(0.1);
            Assert.Equal((kept, FormattableString.Invariant($"{kept}")), (page.Get<Slider>().Value, page.Eval("model.Volume")));
        }

        Assert.Equal("2", page.Eval("edits"));
    }

    [Fact]
    public void RemovedItemsAreCollected()
    {
        using var page = new ScriptedPage(List);
        // The function captures the row that holds it, which makes a cycle between the script's
        // row and its own function.
        page.Run("model.Rows = { { Name = 'a' } } local row = model.Rows[1] row.Pick = function() return row end");
        var item = FirstItem(page);
        page.Run("model.Rows = {}");
        // Frames and Lua collections alternate for a few rounds, as letting go of an object on one
        // side may be what frees it on the other.
        for (var i = 0; i < 3; i++)
        {
            Engine.Step();
            page.Run("collectgarbage()");
        }

        GC.Collect();
        Assert.False(item.IsAlive);
    }

    /// <summary>
    /// Kept out of line so that no temporary in the test's own stack frame holds the item and keeps
    /// it alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference FirstItem(ScriptedPage page) => new(page.Page.View!.FindCollection("Rows")!.GetBaseItem(0));
}
