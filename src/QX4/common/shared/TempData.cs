using Zarn;

/// <summary>Passes values from one scene to the next.</summary>
public class TempData : MonoSingletonAC<TempData>
{
    readonly Dictionary<string, object> dict = new(10);

    /// <summary>Removes all values. Does not create the store if there is none.</summary>
    public static void Clear()
    {
        if (Exist) Inst.dict.Clear();
    }

    /// <summary>Stores a value; null removes the key.</summary>
    public void Put(string key, object? value)
    {
        if (value == null)
            dict.Remove(key);
        else
            dict[key] = value;
    }

    public object? Get(string key) => dict.GetValueOrDefault(key);

    /// <summary>Removes a value and returns it.</summary>
    public object? Pop(string key) => dict.Remove(key, out var value) ? value : null;

    public bool Has(string key) => dict.ContainsKey(key);

    protected override void Construct()
    {
        Engine.Keep(WorldObject);
        WorldObject.Name = nameof(TempData);
    }

    protected override void Release() => dict.Clear();
}
