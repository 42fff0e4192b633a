namespace Zarn;

/// <summary>Access to all config tables. Each table is loaded on first access.</summary>
public static partial class CfgDataCollection
{
    static readonly Dictionary<Type, TextCfgData?> textCfgData = new(50); // none for a table that was forgotten
    static readonly Dictionary<Type, IScriptableCfgData> scriptableCfgData = new(2);

    /// <summary>
    /// The table of a class, loaded on first access. If its file is broken, the first access throws, and later ones return the table with the rows
    /// before the mistake.
    /// </summary>
    public static T GetTextCfg<T>() where T : TextCfgData, new() => (T)(textCfgData.GetValueOrDefault(typeof(T)) ?? Load(InstanceCfg<T>()));

    public static T GetScriptableCfg<T>() where T : class, IScriptableCfgData, new()
    {
        if (scriptableCfgData.TryGetValue(typeof(T), out var known)) return (T)known;
        var table = new T();
        scriptableCfgData[typeof(T)] = table;
        table.LoadConfig(Loader.ScriptableConfigLoader(table.ConfigFileName));
        return table;
    }

    public static T InstanceCfg<T>() where T : new() => new();

    /// <summary>Makes the next access load the table again. Existing references keep the old table.</summary>
    public static void Unload<T>() where T : TextCfgData => textCfgData.Remove(typeof(T));

    /// <inheritdoc cref="Unload"/>
    public static void UnloadAll() => textCfgData.Clear();

    /// <summary>Unloads the tables that read any of these files.</summary>
    [PublicApi]
    public static void UnloadSelectCfg(List<string>? fileNames)
    {
        foreach (var (type, table) in textCfgData.ToArray())
            if (table != null && fileNames?.Exists(table.IsRelativeToFile) == true)
                textCfgData[type] = null;
    }

    /// <summary>Reloads every table that was accessed before.</summary>
    [PublicApi]
    public static void ReloadAll()
    {
        foreach (var type in textCfgData.Keys.ToArray()) Load((TextCfgData)Activator.CreateInstance(type)!);
    }

    static TextCfgData Load(TextCfgData table)
    {
        textCfgData[table.GetType()] = table;
        table.LoadConfig(ConfigDataHelper.ReadFileContent(table.ConfigFileName));
        return table;
    }

    [ResetState]
    static void Reset()
    {
        textCfgData.Clear();
        scriptableCfgData.Clear();
    }
}
