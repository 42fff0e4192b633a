using Zarn.ZarnID;

/// <summary>Keyboard and gamepad control for the topmost page, which Escape closes. It belongs on the parent of all pages.</summary>
public class PageKeys : SceneBehaviour
{
    /// <summary>For each covered page, the widget that was selected when it was covered.</summary>
    readonly Dictionary<AbstractPage, WorldObject> openers = [];

    AbstractPage? top;
    Selectable? last; // what was selected last on the topmost page
    bool isLost;
    bool wasListOpen;

    /// <summary>The topmost page that receives clicks.</summary>
    public AbstractPage? Top
    {
        get
        {
            for (var layer = Transform.ChildCount - 1; layer >= 0; layer--)
                for (var place = Transform.Child(layer).ChildCount - 1; place >= 0; place--)
                    if (Transform.Child(layer).Child(place).GetComponent<AbstractPage>() is var page && TakesClicks(page))
                        return page;

            return null;
        }
    }

    protected override void OnUpdate()
    {
        if (!EventSystem.Navigates) return;
        var now = Top;
        if (ZarnIDKeys.IsAnyOpen && now.OrNull()?.PageType != PageType.BlockPage) now = null; // the account centre covers it, and has its own keys
        if (now != top) TurnTo(now);
        if (now.Exists() && !now.Dismissing) KeepSelection(now);
        if (Input.WasPressed(Key.Escape) || Input.WasPressed(GamepadButton.East))
            if (now.Exists() && !now.Dismissing && !wasListOpen && !EventSystem.IsTyping)
                now.OnTapClose();
    }

    /// <summary>Remembers whether a dropdown list is open, which then handles the key first.</summary>
    protected override void OnLateUpdate() => wasListOpen = EventSystem.Selected.OrNull()?.GetComponent<DropdownItem>().Exists() == true;

    /// <summary>
    /// Selects a widget on the page that is now on top. An uncovered page gets its selection back; a new one starts at its first widget, or at none.
    /// </summary>
    void TurnTo(AbstractPage? page)
    {
        var isCovered = top.Exists() && EventSystem.Selected.OrNull()?.Transform.IsChildOf(top.Transform) == true;
        if (isCovered) openers[top!] = EventSystem.Selected!;
        foreach (var covered in openers.Keys)
            if (!TakesClicks(covered) || covered.Dismissing)
                openers.Remove(covered);

        (top, last) = (page, null);
        if (!page.Exists()) return;
        if (openers.Remove(page, out var opener) && opener.Exists() && opener.ActiveInScene) EventSystem.Selected = opener;
        else if (page.FirstSelected.Exists()) page.FirstSelected.Select();
        else if (isCovered) EventSystem.Selected = null; // Enter would press what the page covers
    }

    /// <summary>
    /// Selects a widget again that was disabled for a while, as during a request, or the page's first one if it is gone. After a click beside all
    /// widgets a pop-up gets its selection back. On a base page such a click is meant for the scene behind it, and anywhere it leaves a text field.
    /// </summary>
    void KeepSelection(AbstractPage page)
    {
        if (EventSystem.Selected.OrNull() is { } selected)
        {
            (last, isLost) = (selected.GetComponent<Selectable>(), false);
            return;
        }

        var isClickOver = Input.Touches.Length == 0; // until then, bubbles see that the player has left their button
        isLost |= !IsUsable(last) || (isClickOver && page.PageType != PageType.BasePage && last is not InputField);
        if (!isLost) return;
        var next = last.Exists() && last.WorldObject.ActiveInScene ? last : page.FirstSelected;
        if (IsUsable(next)) next!.Select();
    }

    static bool IsUsable(Selectable? widget) => widget.Exists() && widget.IsOn && widget.IsInteractable();

    static bool TakesClicks(AbstractPage? page) =>
        page.Exists() && page.Shown && page.PageType is PageType.BasePage or PageType.PopPage or PageType.BlockPage;
}
