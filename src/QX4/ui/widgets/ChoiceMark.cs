/// <summary>On one of several equal cards: marks it while Enter would take it. The pointer chooses by coming over it.</summary>
public class ChoiceMark : SceneBehaviour, IPointerEnterHandler
{
    [Stored] public Graphic Mark;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (Input.PointerMove != default) EventSystem.Selected = WorldObject; // not one that a page opens under
    }

    protected override void OnLateUpdate() => Mark.Enabled = EventSystem.Selected == WorldObject;
}
