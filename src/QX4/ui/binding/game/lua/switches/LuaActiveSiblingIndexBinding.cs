namespace UIBinding;

/// <summary>Sets its object's index among its siblings to one of two values.</summary>
public class LuaActiveSiblingIndexBinding : LuaBoolBinding, IShows<bool>
{
    [Stored] public int ActiveSiblingIndex;
    [Stored] public int DeactiveSiblingIndex;

    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => Transform.SiblingIndex = value ? ActiveSiblingIndex : DeactiveSiblingIndex;
}
