using Zarn.QX4;

namespace Restless;

/// <summary>Something that the player can click on.</summary>
/// <param name="Name">The page's and its own, as in "MainPage/Fly".</param>
/// <param name="Place">In screen pixels.</param>
readonly record struct Target(string Name, Vector2 Place)
{
    /// <summary>All that is on screen and covered by nothing.</summary>
    public static List<Target> FindAll()
    {
        var found = new List<Target>();
        foreach (var widget in WorldObject.FindComponents<Selectable>())
        {
            if (!widget.IsInteractable() || !widget.WorldObject.ActiveInScene || widget.Transform is not RectTransform part) continue;
            var place = InterfaceHits.ScreenCenter(part);
            if (InterfaceHits.Top(place).OrNull()?.Transform.IsChildOf(part) == true) found.Add(new($"{NameOf(widget.WorldObject.GetComponentInParent<AbstractPage>())}/{widget.WorldObject.Name}", place));
        }

        return found;
    }

    public static string NameOf(AbstractPage? page) => page.OrNull()?.WorldObject.Name.Replace("(Clone)", "") ?? "";
}
