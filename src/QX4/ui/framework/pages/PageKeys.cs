/// <summary>On the parent of all pages: lets keyboard and gamepad work the topmost page, and Escape close it.</summary>
public class PageKeys : SceneBehaviour
{
    AbstractPage? top;
    bool wasListOpen;

    /// <summary>The page that lies over all others and takes clicks.</summary>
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
        if (now != top && now is LuaPage { FirstSelected: var first } && first.Exists()) first.Select();
        top = now;
        if (Input.WasPressed(Key.Escape) || Input.WasPressed(GamepadButton.East))
            if (now.Exists() && !now.Dismissing && !wasListOpen && !EventSystem.IsTyping)
                now.OnTapClose();
    }

    /// <summary>An open list takes the key first.</summary>
    protected override void OnLateUpdate() => wasListOpen = EventSystem.Selected.OrNull()?.GetComponent<DropdownItem>().Exists() == true;

    static bool TakesClicks(AbstractPage? page) =>
        page.Exists() && page.Shown && page.PageType is PageType.BasePage or PageType.PopPage or PageType.BlockPage;
}
