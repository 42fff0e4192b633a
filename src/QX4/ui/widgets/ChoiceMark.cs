/// <summary>Marks one of several equal cards while Enter would select it. Moving the pointer over a card also selects it.</summary>
public class ChoiceMark : SceneBehaviour, IPointerEnterHandler
{
    [Stored] public Graphic Mark;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (Input.PointerMove != default) EventSystem.Selected = WorldObject; // not one that a page opens under
    }

    protected override void OnLateUpdate() => Mark.Enabled = EventSystem.Selected == WorldObject;
}
