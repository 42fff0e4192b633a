namespace UIBinding;

/// <summary>Gives its object one of two places among its siblings.</summary>
public class LuaActiveSiblingIndexBinding : LuaBoolBinding, IShows<bool>
{
    [Stored] public int ActiveSiblingIndex;
    [Stored] public int DeactiveSiblingIndex;

    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => Transform.SiblingIndex = value ? ActiveSiblingIndex : DeactiveSiblingIndex;
}
