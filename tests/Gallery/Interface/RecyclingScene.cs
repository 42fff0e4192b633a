/*
 * Shows two recycling lists of 10,000 items, buttons that scroll both to the same item, and a
 * carousel of flight cards. LongList builds the lists; JumpTo turns an item into a row for each of
 * them, and runs once at the start.
 */
using Zarn;
using static Gallery.Interface.Look;

namespace Gallery.Interface;

public sealed class RecyclingScene : PanelsScene
{
    public override string Title => "Lists of 10,000 items, and a carousel";

    protected override void AddPanels()
    {
        var list = LongList.Add(Panel("GridLayoutContainer: list", 30, 30, 440, 1020), new Vector2(368, 80), isGrid: false);
        var grid = LongList.Add(Panel("GridLayoutContainer: grid", 500, 30, 1060, 520), new Vector2(130, 110), isGrid: true);
        var jumps = Panel("ScrollToItem", 1590, 30, 300, 520);
        // Buttons are 66 high, so a step of 86 leaves 20 between them.
        foreach (var (row, item) in new[] { 0, 42, 5000, 7777, 9999 }.Index()) Button(jumps, $"{item}", Top, 0, -row * 86, 252, () => JumpTo(item));
        JumpTo(5000);
        AddCarousel(Panel("CardScroller", 500, 580, 1390, 470));

        void JumpTo(int item)
        {
            // Scrolling goes by rows, so the item is divided by the number of columns and the row
            // count is rounded up. With 7 columns item 5000 is in row 714 of 1429.
            foreach (var view in new[] { list, grid })
                view.ScrollToItem(item / view.ConstraintCount, (LongList.Count - 1) / view.ConstraintCount + 1, moveIfInView: true, null);
        }
    }

    static void AddCarousel(RectTransform area)
    {
        var story = area.Label("", 26, Muted, Bottom, 0, 0);
        var row = area.Area(Middle, 0, 30, 0, 320);
        row.Add<HitArea>();
        row.Add<RectMask>();
        foreach (var flight in (string[])["Tutorial", "RingCourse", "Survival", "TakeOffAndLanding", "Coast", "Mountains", "Town"])
        {
            var card = row.Area(Middle, 0, 0, 400, 300).Add<RawImage>(picture => picture.Texture = Loader.TextureLoader("flight_" + flight));
            card.Transform.Label(Words(flight), 34, Ink, Bottom, 0, 12, title: true).Outlined().RaycastTarget = false;
            card.Add<Button>().OnClick.AddListener(() => story.text = Words(flight + "Story"));
        }

        // The cards all lie at the same spot until the scroller spreads them, so it is added after
        // them.
        var carousel = row.Add<CardScroller>(cards =>
        {
            cards.cardSpacing = 360;
            cards.otherScale = 0.55f;
            cards.sideScale = 0.72f;
        });
        carousel.SetCurrentIndex(1);
        carousel.Step(1);
    }
}
