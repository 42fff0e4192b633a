namespace UIBinding;

static class Relay
{
    /// <summary>Passes a value from a relay to its declaration.</summary>
    public static void Send<T>(BaseBinding twin, T value)
    {
        var components = twin.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is LuaBindingBase declaration and IShows<T> target && declaration.Twin == twin)
                target.Show(value);
    }
}
