using Zarn;

/// <summary>Values handed from one scene to the next.</summary>
public class TempData : MonoSingletonAC<TempData>
{
    readonly Dictionary<string, object> _dict = new(10);

    /// <summary>Forgets everything. Makes no store.</summary>
    public static void Clear()
    {
        if (Exist) Inst._dict.Clear();
    }

    /// <summary>Null removes the key.</summary>
    public void Put(string key, object? value)
    {
        if (value == null)
            _dict.Remove(key);
        else
            _dict[key] = value;
    }

    public object? Get(string key) => _dict.GetValueOrDefault(key);

    /// <summary>Gives the value and forgets it.</summary>
    public object? Pop(string key) => _dict.Remove(key, out var value) ? value : null;

    public bool Has(string key) => _dict.ContainsKey(key);

    protected override void Construct()
    {
        Engine.Keep(WorldObject);
        WorldObject.Name = nameof(TempData);
    }

    protected override void Release() => _dict.Clear();
}
