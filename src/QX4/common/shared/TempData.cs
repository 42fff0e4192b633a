using Zarn;

/// <summary>Passes values from one scene to the next.</summary>
public class TempData : MonoSingletonAC<TempData>
{
    readonly Dictionary<string, object> _dict = new(10);

    /// <summary>Removes all values. Does not create the store if there is none.</summary>
    public static void Clear()
    {
        if (Exist) Inst._dict.Clear();
    }

    /// <summary>Stores a value; null removes the key.</summary>
    public void Put(string key, object? value)
    {
        if (value == null)
            _dict.Remove(key);
        else
            _dict[key] = value;
    }

    public object? Get(string key) => _dict.GetValueOrDefault(key);

    /// <summary>Removes a value and returns it.</summary>
    public object? Pop(string key) => _dict.Remove(key, out var value) ? value : null;

    public bool Has(string key) => _dict.ContainsKey(key);

    protected override void Construct()
    {
        Engine.Keep(WorldObject);
        WorldObject.Name = nameof(TempData);
    }

    protected override void Release() => _dict.Clear();
}
