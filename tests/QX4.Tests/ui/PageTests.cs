/*
 * Drives PageMgr through a scene built by hand and checks which pages are shown, in what order
 * their hooks run and what the way back restores. xUnit makes a new instance for each case, so the
 * constructor resets the engine, empties the shared call list and builds canvas, parents and
 * prefabs before each one. Tests then show or hide pages, let time pass with Engine.StepFor, and
 * read either Visible or the list that TestPage writes to.
 */
namespace QX4.Tests.UI;

public class PageTests
{
    const string Plain = """{ "components": [{ "is": "RectTransform" }, { "is": "RootModelView" }, { "is": "TestPage" }] }""";

    const string Slow = """
        {
          "components": [
            { "is": "RectTransform" }, { "is": "RootModelView" }, { "is": "CanvasGroup" },
            { "is": "TestPage", "AllowTweenOnBring": true, "AllowTweenOnDismiss": true },
            { "is": "PageAlphaTweener" }
          ]
        }
        """;

    /// <summary>
    /// Static because pages are made from JSON by class name, so a test has no chance to hand them
    /// a list. The constructor must clear it, or entries of the previous case would remain.
    /// </summary>
    static readonly List<string> calls = [];

    public PageTests()
    {
        Engine.Reset();
        calls.Clear();
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        var parent = new WorldObject("UIParent", canvas.Transform).AddComponent<RectTransform>();
        foreach (var name in new[] { "BaseParent", "PopParent", "SurfaceParent", "BlockParent" }) new WorldObject(name, parent).AddComponent<RectTransform>();
        TestContent.Use([.. new[] { "MainPage", "Shop", "Fleet", "Offer", "Price", "Planes", "Pilots" }.Select(name => ($"ui_prefab/{name}.json", Plain)), ("ui_prefab/Slow.json", Slow)]);
        PageMgr.PageLoader = Zarn.Loader.UIPrefabLoader;
    }

    /// <summary>
    /// Evaluated anew at each use. Inactive pages are left out, and the order is that of the scene,
    /// so a base page comes before its pop pages.
    /// </summary>
    static IEnumerable<string> Visible => PageMgr.UIParent!.WorldObject.GetComponentsInChildren<AbstractPage>().Select(page => page.PageName);

    [Fact]
    public void TheWayBackShowsEachPageWithWhatWasOpenOnIt()
    {
        PageMgr.ShowBasePage("MainPage");
        PageMgr.ShowBasePage("Shop");
        PageMgr.ShowPopPage("Offer");
        PageMgr.ShowPopPage("Price");
        PageMgr.ShowBasePage("Fleet");
        PageMgr.RecordPathPoint("MainPage", PageType.TipPage); // only base and pop pages change the path
        Assert.Equal(["Fleet"], Visible);

        PageMgr.ReturnPage();
        Assert.Equal(["Shop", "Offer", "Price"], Visible);

        // Erasing removes Price from the step remembered for Shop, where a plain Hide only closes
        // the page. The result is checked after the second return, not between the two.
        PageMgr.Hide("Price", withTween: false, eraseOnPathPoint: true);
        PageMgr.HideAllPopPage();
        PageMgr.ReturnPage();
        PageMgr.ReturnPage();
        Assert.Equal(["MainPage"], Visible);
        Assert.False(PageCache.Inst.CachedBasePage("Shop"));
    }

    /// <summary>
    /// The cases fit this rule: with five names held, the last is dropped first, then an older
    /// entry of the same name is removed, then the name is added. So "abcde" plus "b" becomes
    /// "abcd", "acd" and finally "acdb".
    /// </summary>
    [Theory]
    [InlineData("abcdef", "abcdf")]
    [InlineData("abcdeb", "acdb")]
    [InlineData("abcdee", "abcde")]
    [InlineData("abca", "bca")]
    public void AStepRemembersFivePages(string shown, string remembered)
    {
        var point = new PagePathPoint();
        foreach (var name in shown) point.RecordPage($"{name}", PageType.PopPage);
        Assert.Equal(remembered, string.Concat(point.returnablePageNameRecord));
    }

    [Fact]
    public void HooksFollowTheTweensAlsoWhileTheGameIsPaused()
    {
        // At this scale 0.3 seconds would count as 0.000003, so the tweens below can finish only
        // if they ignore the scale.
        Time.Scale = 0.00001f;
        var page = (TestPage)PageMgr.ShowPopPage("Slow")!;
        // Showing a page that is still coming in refreshes it, without a second create or bring.
        PageMgr.ShowPopPage("Slow", PageParam.Hash("again", 1));
        Assert.Equal(0, page.GetComponent<CanvasGroup>()!.Alpha);
        Assert.Equal(["Slow create", "Slow bring", "Slow refresh"], calls);

        Engine.StepFor(0.3f);
        Assert.Equal((1, true), (page.GetComponent<CanvasGroup>()!.Alpha, page.IsFinishedBringIn));

        page.Hide();
        // A second Hide during the tween must not repeat the dismiss hook. The object stays active
        // until the tween ends.
        page.Hide();
        Assert.True(page.WorldObject.ActiveSelf);
        Engine.StepFor(0.3f);
        Assert.False(page.WorldObject.ActiveSelf);
        Assert.Equal(["Slow brought", "Slow dismiss", "Slow dismissed"], calls[3..]);
    }

    /// <summary>
    /// The completion must fall in the last 0.4 seconds of the given time: between 0.8 and 1.2 when
    /// both tweens run together, between 1.8 and 2.2 when one follows the other.
    /// </summary>
    [Theory]
    [InlineData(false, 1.2f)]
    [InlineData(true, 2.2f)]
    public void PlacedTweensWaitAndThenRunAsOne(bool inQueue, float seconds)
    {
        TestContent.Use(("ui_prefab/Burst.json", $$"""
            {
              "components": [{ "is": "MultiTweenManager", "autoDestroy": true, "inQueue": {{(inQueue ? "true" : "false")}} }, { "is": "TweenAnimation", "End": [1, 0, 0] }],
              "children": [{ "name": "Spark", "components": [{ "is": "TweenAnimation", "Changes": "Scale", "End": [2, 2, 2] }] }]
            }
            """));
        var burst = Engine.Instantiate(Zarn.Loader.UIPrefabLoader("Burst")!).GetComponent<MultiTweenManager>()!;
        burst.onComplete = () => calls.Add("done");
        Engine.StepFor(0.5f);
        Assert.Equal(Vector3.Zero, burst.Transform.LocalPosition);

        burst.Play();
        burst.Play();
        Engine.StepFor(seconds - 0.4f);
        Assert.Empty(calls);
        Engine.StepFor(0.4f);
        Assert.Equal(["done"], calls);
        Assert.False(burst.Exists());
    }

    [Fact]
    public void ADestroyedPageIsMadeAnewAndFoundAgain()
    {
        using var log = new LogCapture();
        // Destroys the object without telling PageMgr, so its cache still holds the dead page when
        // Offer is asked for again.
        Engine.DestroyNow(PageMgr.ShowPopPage("Offer")!.WorldObject);
        var page = PageMgr.ShowPopPage("Offer");
        Assert.Same(page, PageMgr.Hide("Offer"));
        Assert.Contains("Error: Offer In Cache But Destroyed", log.Lines);
        Assert.False(PageMgr.ShowPopPage("None").Exists());
    }

    [Fact]
    public void AReturningPageShowsItsTabAndBothCanBeHidden()
    {
        var page = PageMgr.ShowBasePage("Fleet")!;
        page.ChildrenPageParent = page.Transform;
        page.ShowTabPage("Planes");
        page.ShowTabPage("Pilots");
        Assert.Equal(["Fleet", "Pilots"], Visible);

        PageMgr.ShowBasePage("Shop");
        PageMgr.ReturnPage();
        page.Hide();
        Assert.Equal(["Fleet dismissed"], calls.FindAll(call => call == "Fleet dismissed")[..1]);
        Assert.Empty(Visible);
    }

    [Fact]
    public void APageOfTheSceneIsFoundByNameAndShowsItsOwnModel()
    {
        TestContent.Use(("ui_prefab/Placed.json", Plain.Replace("TestPage", nameof(PageWithModel))));
        // Placed in the scene before PageMgr is asked, under the name it will search for. The
        // check for a single instance below proves that no second one was loaded.
        Engine.Instantiate(Zarn.Loader.UIPrefabLoader("Placed")!, PageMgr.UIParent).Name = "Placed";
        var page = (PageWithModel)PageMgr.ShowPopPage("Placed")!;
        Assert.Same(page.StandardModel, page.View!.Context);
        Assert.Single(PageMgr.UIParent!.WorldObject.GetComponentsInChildren<PageWithModel>());

        page.StandardModel!.OnTapClose();
        Assert.False(PageMgr.IsPageActive("Placed"));
    }

    sealed class PageModel(AbstractPage page) : AbstractMode(page);

    sealed class PageWithModel : AbstractPage<PageModel>
    {
        protected override void OnCreate() { }
        protected override void OnBringIn() { }
    }

    sealed class TestPage : AbstractPage
    {
        protected override void OnCreate() => calls.Add($"{Name} create");
        protected override void OnBringIn() => calls.Add($"{Name} bring");
        protected override void OnFinishBringIn() => calls.Add($"{Name} brought");
        protected override void OnRefresh() => calls.Add($"{Name} refresh");
        protected override void OnDismiss() => calls.Add($"{Name} dismiss");
        protected override void OnFinishDismiss() => calls.Add($"{Name} dismissed");
    }
}
