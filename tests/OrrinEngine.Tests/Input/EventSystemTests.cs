/*
 * Checks which listener hears which pointer event, and in what order. TestPage lays out the parts
 * and moves the made-up mouse and fingers; Ear, DragEar and DropEar write what they hear into the
 * one list of the test, so that the order holds across listeners. Said returns that list as text
 * and empties it, so each check sees only what came since the last one. Positions of parts count
 * from their parent's corner.
 */
namespace OrrinEngine.Tests;

public class EventSystemTests
{
    readonly TestPage page = new();
    readonly List<string> heard = [];

    [Fact]
    public void APressGoesToTheNearestListenerAboveTheTopmostGraphic()
    {
        // Both start at the same corner, but above ends at x 200 and below at x 300. The image
        // covers 110 to 130 and has no listener, so a click at 120 has to climb to its parent.
        var below = AddEar("below", 100, 100, 200, 100);
        var above = AddEar("above", 100, 100, 100, 100);
        page.Add<Image>(10, 10, 20, 20, above);

        page.Click(120, 120);
        Assert.Equal("above enter, above down, above up, above click", Said());

        // This leaves the image but not its parent, so there is neither an exit nor a second
        // enter.
        page.MoveTo(150, 150);
        Assert.Equal("", Said());
        page.MoveTo(250, 150);
        Assert.Equal("above exit, below enter", Said());

        page.Press();
        // Let go far away, the press still ends with an up for the listener that got the down, but
        // there is no click.
        page.MoveTo(700, 500);
        page.Release();
        Assert.Equal("below down, below exit, below up", Said());
        Assert.False(EventSystem.IsOverInterface());
        Assert.True(below.Exists());
    }

    [Theory]
    [InlineData("as it is", true)]
    [InlineData("no target", false)]
    [InlineData("culled", false)]
    [InlineData("closed group", false)]
    [InlineData("outside its mask", false)]
    [InlineData("switched off", false)]
    public void OnlyWhatCanBeHitIsHit(string how, bool hears)
    {
        // The frame spans 100 to 150, but the ear inside it reaches 200. The click at 175
        // therefore hits only while nothing clips the ear to its frame.
        var frame = page.Add<RectTransform>(100, 100, 50, 50);
        var ear = AddEar("ear", 0, 0, 100, 100, frame);
        var image = ear.GetComponent<Image>()!;
        if (how == "no target") image.RaycastTarget = false;
        if (how == "culled") image.IsCulled = true;
        if (how == "closed group") frame.WorldObject.AddComponent<CanvasGroup>().BlocksRaycasts = false;
        if (how == "outside its mask") frame.WorldObject.AddComponent<RectMask>();
        if (how == "switched off") ear.Enabled = false;

        page.Click(175, 175);

        Assert.Equal(hears, Said() != "");
    }

    [Fact]
    public void ADragTakesThePointerFromTheButtonItBeganOn()
    {
        // The button spans 110 to 160, so the first step of the drag, 86 to the right, already
        // leaves it.
        var list = page.AddWidget<DragEar>(100, 100, 300, 300);
        list.Heard = heard;
        AddEar("button", 10, 10, 50, 50, list);
        var bin = page.AddWidget<DropEar>(500, 100, 100, 100);
        bin.Heard = heard;

        page.Drag(new Vector2(120, 120), new Vector2(550, 150));

        // The way is 430 wide and taken in five steps of 86. When the drag begins, the button gets
        // its up early and never a click; the drop comes before the end.
        Assert.Equal(
            "button enter, button down, button exit, begin, button up, drag 86, drag 86, drag 86, drag 86, drag 86, drop, end", Said());
    }

    [Fact]
    public void TheEventOfAPressStaysAliveAndCurrent()
    {
        var ear = AddEar("ear", 0, 0, 800, 600);
        page.MoveTo(10, 10);
        page.Press();
        // The listener may keep the event: the same object follows the pointer until the release,
        // while PressPosition stays where the press began.
        var held = ear.Last!;
        page.MoveTo(300, 200);

        Assert.Equal(new Vector2(300, 200), held.Position);
        Assert.Equal(new Vector2(10, 10), held.PressPosition);
        Assert.True(held.IsPressed);
    }

    [Fact]
    public void ATouchThatBeginsOverTheInterfaceIsNotTheGames()
    {
        AddEar("ear", 0, 0, 100, 100);
        page.Hands.Touch(0, new Vector2(50, 50));
        page.Hands.Touch(1, new Vector2(500, 500));
        Engine.Step();
        page.Hands.Touch(0, new Vector2(400, 400));
        page.Hands.Touch(1, new Vector2(60, 60));
        Engine.Step();

        // Finger 0 began on the ear and left it, finger 1 did the opposite. Where a touch began
        // and where it is now are separate questions.
        Assert.True(EventSystem.BeganOverInterface(0));
        Assert.False(EventSystem.IsOverInterface(0));
        Assert.False(EventSystem.BeganOverInterface(1));
        Assert.True(EventSystem.IsOverInterface(1));
    }

    [Fact]
    public void AListenerThatFailsOrDiesDoesNotStopTheRest()
    {
        var ear = AddEar("ear", 0, 0, 100, 100);
        // The exception must stay inside the event system, or this click would end the test.
        ear.OnDown = () => throw new InvalidOperationException("broken");
        page.Click(50, 50);
        ear.OnDown = () => Engine.DestroyNow(ear.WorldObject);
        page.Click(50, 50);
        // Throws away what the first two clicks left, so that the last check hears only the third.
        Said();
        page.Click(50, 50);
        Assert.Equal("", Said());
    }

    [Fact]
    public void ACapturedPointerTouchesNothing()
    {
        AddEar("ear", 0, 0, 800, 600);
        page.MoveTo(100, 100);
        Input.IsPointerCaptured = true;
        page.Hands.MovePointerBy(new Vector2(30, 0));
        page.Press();

        // Capturing takes the pointer off the ear. The move and the press afterwards reach no
        // listener and make no touch, though the button itself still reads as down.
        Assert.Equal("ear enter, ear exit", Said());
        Assert.Equal(new Vector2(100, 100), Input.PointerPosition);
        Assert.Equal(0, Input.Touches.Length);
        Assert.True(Input.IsDown(MouseButton.Left));
    }

    Ear AddEar(string name, float x, float y, float width, float height, Component? parent = null)
    {
        var ear = page.AddWidget<Ear>(x, y, width, height, parent);
        (ear.Title, ear.Heard) = (name, heard);
        return ear;
    }

    string Said()
    {
        var said = string.Join(", ", heard);
        heard.Clear();
        return said;
    }

    sealed class Ear : SceneBehaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
    {
        public string Title = "";
        public List<string> Heard = [];
        public PointerEvent? Last;
        public Action? OnDown;

        public void OnPointerEnter(PointerEvent pointer) => Heard.Add($"{Title} enter");
        public void OnPointerExit(PointerEvent pointer) => Heard.Add($"{Title} exit");
        public void OnPointerUp(PointerEvent pointer) => Heard.Add($"{Title} up");
        public void OnPointerClick(PointerEvent pointer) => Heard.Add($"{Title} click");

        public void OnPointerDown(PointerEvent pointer)
        {
            Last = pointer;
            Heard.Add($"{Title} down");
            // Comes last, so that the down is noted even if the action throws or destroys the ear.
            OnDown?.Invoke();
        }
    }

    sealed class DragEar : SceneBehaviour, IBeginDragHandler, IDragHandler, IEndDragHandler
    {
        public List<string> Heard = [];

        public void OnBeginDrag(PointerEvent pointer) => Heard.Add("begin");
        public void OnDrag(PointerEvent pointer) => Heard.Add($"drag {pointer.Move.X:0}");
        public void OnEndDrag(PointerEvent pointer) => Heard.Add("end");
    }

    sealed class DropEar : SceneBehaviour, IDropHandler
    {
        public List<string> Heard = [];

        public void OnDrop(PointerEvent pointer) => Heard.Add("drop");
    }
}
