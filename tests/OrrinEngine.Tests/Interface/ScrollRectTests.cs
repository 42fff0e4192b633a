/*
 * Checks a ScrollRect that shows 200 pixels of a content 600 high, moved by dragging, code, wheel,
 * scrollbar and keys. The content hangs from its upper left corner, so an anchored y of 0 shows
 * its top and 400 its end, while the normalized position runs the other way, from 1 to 0. The
 * constructor runs a frame before it starts to listen, so reports holds only what moves later.
 */
namespace OrrinEngine.Tests;

public class ScrollRectTests
{
    readonly TestPage page = new();
    readonly ScrollRect view;
    readonly RectTransform content;
    readonly List<Vector2> reports = [];

    public ScrollRectTests()
    {
        view = page.AddWidget<ScrollRect>(100, 100, 200, 200);
        view.Horizontal = false;
        content = page.Add<RectTransform>(0, 0, 200, 600, view);
        content.AnchorMin = Vector2.UnitY;
        content.AnchorMax = Vector2.UnitY;
        content.Pivot = Vector2.UnitY;
        content.AnchoredPosition = Vector2.Zero;
        view.Content = content;
        Engine.Step();
        view.OnValueChanged.AddListener(reports.Add);
    }

    [Fact]
    public void ADragMovesTheContentAndItSlidesOn()
    {
        Assert.Equal(1, view.VerticalNormalizedPosition);
        page.Drag(new Vector2(200, 150), new Vector2(200, 250));
        var released = content.AnchoredPosition.Y;
        Assert.InRange(released, 80, 95);
        Engine.StepFor(1);
        // No input arrives during this second, so the further way comes from the speed kept at
        // release.
        Assert.InRange(content.AnchoredPosition.Y, released + 20, 400);
        Assert.Equal(0, content.AnchoredPosition.X);

        view.Velocity = new Vector2(0, 500);
        page.MoveTo(200, 200);
        page.Press();
        Assert.Equal(Vector2.Zero, view.Velocity);
    }

    /// <summary>
    /// The content is at its top and the pointer pulls it further down. The first 10 pixels start
    /// the drag and the other 160 move the content: fully when unrestricted, less when elastic and
    /// not at all when clamped. At -160 the normalized position is 1 + 160 / 400 = 1.4, so only the
    /// clamped case stays at 1 or below.
    /// </summary>
    [Theory]
    [InlineData(ScrollMovement.Elastic, -90, -20, 0)]
    [InlineData(ScrollMovement.Clamped, 0, 0, 0)]
    [InlineData(ScrollMovement.Unrestricted, -160, -160, -160)]
    public void BeyondItsEndItStretchesStopsOrGoesOn(ScrollMovement movement, float least, float most, float rest)
    {
        view.Movement = movement;
        // Without inertia, what moves after the release can only be the elastic return.
        view.Inertia = false;
        page.MoveTo(200, 280);
        page.Press();
        page.MoveTo(200, 270);
        page.MoveTo(200, 110);
        Assert.InRange(content.AnchoredPosition.Y, least, most);
        Assert.Equal(movement == ScrollMovement.Clamped, view.VerticalNormalizedPosition <= 1);

        page.Release();
        Engine.StepFor(2);
        Assert.Equal(rest, content.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void MovesMadeByCodeAreReportedInTheSameFrame()
    {
        Engine.Step();
        Assert.Empty(reports);

        var mover = view.WorldObject.AddComponent<Mover>();
        mover.Content = content;
        Engine.Step();
        // The mover acts in the late update, and the view still has to notice it in that frame: 1
        // - 100 / 400 = 0.75.
        Assert.Equal([new Vector2(0, 0.75f)], reports);

        // Otherwise the mover would put the content back to 100 in each frame that follows.
        mover.Enabled = false;
        view.VerticalNormalizedPosition = 0;
        Assert.Equal(400, content.AnchoredPosition.Y, 0.01f);
        content.SizeDelta = new Vector2(200, 100);
        Engine.StepFor(2);
        // Content smaller than the view has nowhere to scroll and returns to its top.
        Assert.Equal(0, content.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void AScrollBarShowsAndMovesTheContent()
    {
        var bar = page.AddWidget<Scrollbar>(310, 100, 20, 200);
        bar.HandleRect = page.AddWidget<RectTransform>(0, 0, 0, 0, bar);
        (bar.HandleRect.AnchorMax, bar.HandleRect.SizeDelta) = (Vector2.UnitX, Vector2.Zero);
        bar.Direction = SlideDirection.BottomToTop;
        view.VerticalScrollbar = bar;
        page.MoveTo(200, 200);
        page.Hands.TurnWheel(-1);
        Engine.Step();
        Assert.Equal(60, content.AnchoredPosition.Y);
        // The bar's size is the visible share, 200 of 600, and its value is the normalized
        // position, 1 at the top.
        Assert.Equal(1 / 3f, bar.Size, 0.001f);
        Assert.Equal(1 - 60 / 400f, bar.Value, 0.001f);

        page.Drag(new Vector2(320, 280), new Vector2(320, 100));
        Assert.Equal(400, content.AnchoredPosition.Y, 0.01f);

        content.SizeDelta = new Vector2(200, 500_000);
        Engine.StepFor(1);
        // The true share would be 200 × 200 / 500,000, less than a tenth of a pixel, so a least
        // height has to keep the handle usable.
        Assert.InRange(bar.HandleRect.Rect.Height, 10, 20);

        content.SizeDelta = new Vector2(200, 150);
        Engine.StepFor(1);
        Assert.False(bar.WorldObject.ActiveSelf);
    }

    [Fact]
    public void KeysBringHiddenWidgetsIntoView()
    {
        view.Viewport = page.Add<RectTransform>(0, 0, 200, 200, view);
        content.SetParent(view.Viewport);
        var upper = page.AddWidget<Button>(0, 560, 200, 40, content);
        var lower = page.AddWidget<Button>(0, 100, 200, 40, content);
        Engine.Step();
        upper.Select();
        page.Tap(Key.Down);
        Assert.Same(lower.WorldObject, EventSystem.Selected);
        // The lower edge of the second button is 600 - 100 = 500 below the content's top. With 200
        // visible, the content moves by 300, just far enough to show the whole button.
        Assert.Equal(300, content.AnchoredPosition.Y, 0.01f);
    }

    sealed class Mover : SceneBehaviour
    {
        public RectTransform? Content;

        protected internal override void OnLateUpdate() => Content!.AnchoredPosition = new Vector2(0, 100);
    }
}
