namespace UIMark;

// Scripts decide where the stores live, by patching these methods: see lua/core/Marks.lua. Unpatched, nothing is stored.
public partial class MarkStorage
{
    /// <summary>Does nothing: the dictionary isn't changed. Scripts can patch this method to load one.</summary>
    public static void LoadDic<K, V>(string storeKey, Dictionary<K, List<V>> dic, Dictionary<K, List<V>>? defaultDic = null) where K : notnull { }

    /// <inheritdoc cref="LoadDic{K, V}(string, Dictionary{K, List{V}}, Dictionary{K, List{V}}?)"/>
    public static void LoadDic<K, V>(string storeKey, Dictionary<K, V> dic, Dictionary<K, V>? defaultDic = null) where K : notnull { }

    public static void SaveDic<K, V>(string storeKey, Dictionary<K, List<V>> dic) where K : notnull { }

    public static void SaveDic<K, V>(string storeKey, Dictionary<K, V> dic) where K : notnull { }

    /// <summary>Returns a copy of the default list. Scripts can patch this method to load one.</summary>
    public static List<T> LoadList<T>(string storeKey, List<T>? defaultList = null) => [.. defaultList ?? []];

    public static void SaveList<T>(string storeKey, List<T> list) { }

    public static void DeleteCache(string storeKey) { }
}
