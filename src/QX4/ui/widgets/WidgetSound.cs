using Zarn;

/// <summary>Plays sounds for the widget on its object.</summary>
public class WidgetSound : SceneBehaviour, IPointerEnterHandler, IPointerClickHandler, ISubmitHandler
{
    static AudioSource? source; // stays when the scene changes: a click that leads to another scene sounds to its end

    /// <summary>The clip for moving the pointer over the widget; empty for none.</summary>
    [Stored] public string Hover = "ui_hover";

    [Stored] public string Click = "ui_click";

    public void OnPointerEnter(PointerEvent pointer) => Play(Hover, 0.5f);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Play(Click);
    }

    public void OnSubmit() => Play(Click);

    static AudioSource FindSource()
    {
        if (source.Exists()) return source;
        source = new WorldObject("Widget sounds").AddComponent<AudioSource>();
        source.Positioned = false;
        Engine.Keep(source.WorldObject);
        return source;
    }

    void Play(string clip, float volume = 1)
    {
        if (clip == "" || GetComponent<Selectable>().OrNull()?.IsInteractable() != true) return;
        FindSource().PlayOneShot(Loader.AudioClipLoader(clip), volume * VistaTools.soundVolume);
    }

    [ResetState]
    static void Reset() => source = null;
}
