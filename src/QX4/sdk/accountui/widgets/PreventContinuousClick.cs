namespace Zarn.ZarnID;

/// <summary>Ignores repeated clicks on a button for a moment, without greying it out.</summary>
[PublicApi]
public class PreventContinuousClick : SceneBehaviour
{
    /// <summary>Duration in real seconds; 0 switches the guard off.</summary>
    [Stored] public float ClickInterval = 0.5f;

    /// <summary>The button to protect. If it isn't set, it is the one on the same object.</summary>
    [Stored] Button? _button;

    protected override void OnCreated()
    {
        if (!_button.Exists()) _button = GetComponent<Button>();
        if (!_button.Exists()) return;
        _button.Colors.Disabled = Color.White;
        _button.OnClick.AddListener(Click);
    }

    void Click()
    {
        if (ClickInterval > 0) Hold().Forget();
    }

    async Task Hold()
    {
        var wasSelected = EventSystem.Selected == _button!.WorldObject;
        _button.Interactable = false;
        await Frames.Delay(ClickInterval, Clock.Unscaled);
        if (!_button.Exists()) return;
        _button.Interactable = true;
        if (wasSelected && !EventSystem.Selected.Exists()) _button.Select(); // the keyboard goes on where it was
    }
}
