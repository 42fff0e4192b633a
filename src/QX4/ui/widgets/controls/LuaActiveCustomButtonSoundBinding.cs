using UIBinding;

/// <summary>Switches the click sound of its <see cref="CustomButton"/> on or off.</summary>
[LuaPatch]
public class LuaActiveCustomButtonSoundBinding : LuaBoolBinding, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<CustomButton>().OrNull()?.ActivateSound(value);
}
