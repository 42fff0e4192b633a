using UIBinding;

namespace QX4.Tests.UI;

public class EndlessLayoutGroupTests
{
    const float Unit = 60; // 50 high, 10 apart

    readonly EndlessLayoutGroup strip;

    public EndlessLayoutGroupTests()
    {
        Engine.Reset();
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        var view = new WorldObject("View", canvas.Transform);
        view.AddComponent<RectTransform>();
        (view.AddComponent<ScrollRect>().Horizontal, var scroll) = (false, view.GetComponent<ScrollRect>()!);
        var viewport = new WorldObject("Viewport", view.Transform).AddComponent<RectTransform>();
        viewport.SizeDelta = new Vector2(80, 300);
        var cell = new WorldObject("Cell").AddComponent<RectTransform>();
        cell.WorldObject.AddComponent<ItemModelView>();
        cell.SizeDelta = new Vector2(80, 50);
        cell.WorldObject.SetActive(false);

        var content = new WorldObject("Content", viewport);
        content.SetActive(false);
        content.AddComponent<RectTransform>();
        strip = content.AddComponent<EndlessLayoutGroup>();
        (strip.template, strip.spacing) = (cell, new Vector2(0, 10));
        (scroll.Viewport, scroll.Content) = (viewport, (RectTransform)content.Transform);
        content.SetActive(true);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-30)]
    [InlineData(10_000)]
    [InlineData(-10_000)]
    [InlineData(9_999.5f)]
    public void EachCellInSightHasACopyWhereItBelongs(float distance)
    {
        Dictionary<int, int> shown = [];
        strip.endlessUpdateItems = (_, data) => shown = new(data);
        Engine.Step();
        strip.SetScrollDistance(distance);
        Engine.Step();

        Assert.Equal(6, strip.initCnt);
        var first = (int)Math.Floor(distance / Unit);
        var last = (int)Math.Ceiling((distance + 300) / Unit) - 1;
        Assert.Equal(Enumerable.Range(first, last - first + 1), shown.Values.Order());
        foreach (var (slot, cell) in shown)
        {
            var copy = (RectTransform)strip.Transform.Child(slot);
            Assert.Equal($"{cell}", copy.Name);
            Assert.Equal(-cell * Unit, copy.LocalPosition.Y + copy.Rect.Max.Y, 0.01f);
            Assert.NotNull(strip.itemContextMaps[copy]);
        }
    }

    [Fact]
    public void MovingOverCellsSeenBeforeMakesNoGarbage()
    {
        var mark = new ItemContext();
        strip.endlessUpdateItems = (copies, cells) =>
        {
            foreach (var (slot, _) in cells) strip.itemContextMaps[copies[slot]]!.SetContext(mark, slot);
        };
        for (var i = 0; i < 40; i++) Move(i);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 40; i++) Move(i);
        }));

        void Move(int distance)
        {
            strip.SetScrollDistance(distance * 25);
            Engine.Step();
        }
    }
}
