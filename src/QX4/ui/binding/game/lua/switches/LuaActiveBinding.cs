namespace UIBinding;

/// <summary>Declares an <see cref="ActiveBinding"/>.</summary>
public class LuaActiveBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(ActiveBinding);
}
