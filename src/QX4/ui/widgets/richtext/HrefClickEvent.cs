/// <summary>Raised with the name and the target of a tapped link.</summary>
public sealed class HrefClickEvent : UiEvent<(string Name, string Target)>
{
    readonly Dictionary<Action<string, string>, Action<(string, string)>> adapters = [];

    public void AddListener(Action<string, string> listener)
    {
        adapters.TryAdd(listener, link => listener(link.Item1, link.Item2));
        AddListener(adapters[listener]);
    }

    public void RemoveListener(Action<string, string> listener)
    {
        if (adapters.TryGetValue(listener, out var adapter)) RemoveListener(adapter);
    }
}
