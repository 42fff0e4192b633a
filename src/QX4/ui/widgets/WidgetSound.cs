using Zarn;

/// <summary>Plays sounds for the widget on its object.</summary>
public class WidgetSound : SceneBehaviour, IPointerEnterHandler, IPointerClickHandler, ISubmitHandler
{
    /// <summary>The clip for moving the pointer over the widget; empty for none.</summary>
    [Stored] public string Hover = "ui_hover";

    [Stored] public string Click = "ui_click";

    public void OnPointerEnter(PointerEvent pointer) => Play(Hover, 0.5f);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Play(Click);
    }

    public void OnSubmit() => Play(Click);

    void Play(string clip, float volume = 1)
    {
        if (clip != "" && GetComponent<Selectable>().OrNull()?.IsInteractable() == true) VistaTools.PlaySound(Loader.AudioClipLoader(clip), volume);
    }
}
