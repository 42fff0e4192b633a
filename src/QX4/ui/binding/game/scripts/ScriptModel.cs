namespace UIBinding;

/// <summary>The C# side of a Lua model (<c>page/Model.lua</c>), for a page or a list item.</summary>
/// <remarks>
/// Every name exists from the moment a binding or the script asks for it, so their order does not matter. A dotted path is
/// just a longer name. The model refers only to two functions that all models share: a reference to its own Lua table would
/// be a cycle that neither garbage collector can see.
/// </remarks>
/// <param name="runCommand">Gets the model, the command's name and its arguments.</param>
/// <param name="takeEdit">Gets the model, a name and the value that the player has entered for it.</param>
public sealed class ScriptModel(LuaFunction runCommand, LuaFunction takeEdit) : ItemContext
{
    readonly Dictionary<string, ScriptProperty> properties = [];
    Dictionary<string, Collection<ScriptModel>>? lists;

    public void Set(string name, object? value) => PropertyAt(name).Assign(value);

    public void Insert(string list, int position, ScriptModel item) => ListAt(list).Insert(item, position);

    public void Remove(string list, int position) => ListAt(list).Remove(position);

    public override Property FindProperty(string propertyName, string? privatePropertyName) => PropertyAt(propertyName);

    internal Collection<ScriptModel> ListAt(string name) =>
        (lists ??= []).TryGetValue(name, out var list) ? list : lists[name] = new();

    internal object? Run(string name, object[] arguments) => runCommand.Call([this, name, .. arguments]) is [var result, ..] ? result : null;

    internal void ReportEdit(string name, object? value) => takeEdit.Call(this, name, value);

    ScriptProperty PropertyAt(string name) =>
        properties.TryGetValue(name, out var property) ? property : properties[name] = new(this, name);
}
