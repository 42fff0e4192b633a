namespace Zarn.ZarnID;

/// <summary>Calls a method of the screen, such as "Submit", when the button on its object is clicked.</summary>
public class ZarnIDOnClick : SceneBehaviour
{
    /// <summary>The method's name. It is called on the nearest component with such a method, on the button or above it.</summary>
    [Stored] public string Method = "";

    protected override void OnCreated() => GetComponent<Button>()!.OnClick.AddListener(Call);

    void Call()
    {
        // Two fingers can leave the buttons of a pop-up in the same frame. The first press has closed it.
        if (GetComponentInParent<ZarnIDBasePopup>().OrNull() is { IsClosed: true }) return;

        for (var place = Transform; place.Exists(); place = place.Parent)
            foreach (var component in place.WorldObject.Components)
                if (component is SceneBehaviour behaviour && behaviour != this && behaviour.Call(Method))
                    return;

        Log.Error($"No screen has an operation \"{Method}\".", this);
    }
}
