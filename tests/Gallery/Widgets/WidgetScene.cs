/*
 * Gives widget scenes their board and the helpers that fill it. Build prepares the pages, makes
 * the board under the root of the base pages and calls Fill, which each scene supplies. The board
 * is inactive during Fill, so a scene can add components and set them in any order before they
 * start.
 */
using Gallery.Interface;
using Gallery.Pages;
using static Gallery.Interface.Look;

namespace Gallery.Widgets;

/// <summary>A board of the game's own widgets, on the canvas of its pages. Its words are Chinese when the system's language is.</summary>
public abstract class WidgetScene : GalleryScene
{
    public override void Build()
    {
        // Must come first, because the board's parent is asked of PageMgr in the next line.
        PageScene.PreparePages();
        var board = PageMgr.GetPageRootParent(PageType.BasePage)!.Image(null, Dark, Middle, 0, 0, 0, 0).WorldObject;
        board.SetActive(false); // until everything has its settings
        Fill(board.Transform);
        board.SetActive(true);
    }

    /// <summary>
    /// The language is read at each call, so words already on the board do not follow a later
    /// change.
    /// </summary>
    protected static string Say(string english, string chinese) => LanguageManager.IsChinese() ? chinese : english;

    protected static Transform AddCard(Transform board, string title, float x, float y, float width, float height)
    {
        var card = board.Image("Plate", Palette.Get("panel"), Middle, x, y, width, height).Transform;
        card.Label(title, 26, Accent, TopLeft, 28, -18, title: true, spacing: 1.5f);
        return card;
    }

    protected static Button AddButton(Transform parent, string words, Vector2 corner, float x, float y, float width, System.Action action)
    {
        var button = WidgetParts.AddButton(parent, words, Palette.Get("button"), Ink, corner, x, y, width, 60);
        button.OnClick.AddListener(action);
        return button;
    }

    /// <summary>
    /// Puts the component on the same object as the given one, not on a child.
    /// </summary>
    protected static T Add<T>(Component beside) where T : Component, new() => beside.WorldObject.AddComponent<T>();

    protected static void ShowTip(string tip) => BubbleManager.Inst.Show("TipBubble", BubbleDirection.Auto, new PageParam { ["tip"] = tip });

    protected abstract void Fill(Transform board);
}
