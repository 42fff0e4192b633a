using UIBinding;

/// <summary>Turns the click sound of a <see cref="CustomButton"/> on or off.</summary>
[LuaPatch]
public class LuaActiveCustomButtonSoundBinding : LuaBoolBinding, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<CustomButton>().OrNull()?.ActivateSound(value);
}
