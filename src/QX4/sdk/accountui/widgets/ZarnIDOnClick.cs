namespace Zarn.ZarnID;

/// <summary>Lets the button on its object call an operation of its screen, such as "Submit".</summary>
public class ZarnIDOnClick : SceneBehaviour
{
    /// <summary>The nearest component on the button or above it that has a method of this name runs it.</summary>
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
