// What stands around one value of a dictionary whose values are lists.

public class StringArrayStorage : SerializableDictionary.Storage<string[]>;

/// <summary>
/// SetValue creates one wrapper per entry, which needs the public parameterless constructor that
/// this class gets implicitly.
/// </summary>
public class StringListStorage : SerializableDictionary.Storage<List<string>>;

public class IntArrayStorage : SerializableDictionary.Storage<int[]>;

/// <summary>
/// The wrapper refers to the same list as the dictionary, since SetValue assigns it without
/// copying.
/// </summary>
public class IntListStorage : SerializableDictionary.Storage<List<int>>;

public class ColorArrayStorage : SerializableDictionary.Storage<Color[]>;

public class Vector2ArrayStorage : SerializableDictionary.Storage<Vector2[]>;

public class Vector2ListStorage : SerializableDictionary.Storage<List<Vector2>>;

public class Vector2IntArrayStorage : SerializableDictionary.Storage<Vector2Int[]>;

public class Vector2IntListStorage : SerializableDictionary.Storage<List<Vector2Int>>;

/// <summary>
/// A dictionary can name this wrapper only if its value type is Vector3[], as the constraint on
/// TValueStorage demands.
/// </summary>
public class Vector3ArrayStorage : SerializableDictionary.Storage<Vector3[]>;

public class Vector3ListStorage : SerializableDictionary.Storage<List<Vector3>>;

public class Vector3IntArrayStorage : SerializableDictionary.Storage<Vector3Int[]>;

public class Vector3IntListStorage : SerializableDictionary.Storage<List<Vector3Int>>;
