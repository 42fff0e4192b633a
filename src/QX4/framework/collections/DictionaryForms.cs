// Dictionaries with fixed types, for the fields of components and assets.

public class StringStringDictionary : SerializableDictionary<string, string>;

/// <summary>
/// Declares no constructor, so instances start empty with the default comparer, and text keys are
/// case-sensitive.
/// </summary>
public class StringIntDictionary : SerializableDictionary<string, int>;

public class StringBoolDictionary : SerializableDictionary<string, bool>;

public class StringFloatDictionary : SerializableDictionary<string, float>;

/// <summary>
/// The keys are no texts, so files hold the lists "_keys" and "_values" instead of a JSON object.
/// </summary>
public class IntStringDictionary : SerializableDictionary<int, string>;

public class IntIntDictionary : SerializableDictionary<int, int>;

public class IntFloatDictionary : SerializableDictionary<int, float>;

/// <summary>
/// An object used as a key may be gone after loading; AfterLoad then drops its entry.
/// </summary>
public class ObjectColorDictionary : SerializableDictionary<EngineObject, Color>;

public class StringColorDictionary : SerializableDictionary<string, Color>;

/// <summary>
/// TextureOriginalSizeData turns its keys into upper case before each access, because the lookup
/// itself distinguishes case.
/// </summary>
public class StringVector2Dictionary : SerializableDictionary<string, Vector2>;

public class StringVector2IntDictionary : SerializableDictionary<string, Vector2Int>;

public class StringVector3Dictionary : SerializableDictionary<string, Vector3>;

public class StringVector3IntDictionary : SerializableDictionary<string, Vector3Int>;

public class StringVector4Dictionary : SerializableDictionary<string, Vector4>;

public class IntVector2Dictionary : SerializableDictionary<int, Vector2>;

public class IntVector3Dictionary : SerializableDictionary<int, Vector3>;

/// <summary>
/// The third type argument wraps each array in an object when storing, and GetValue takes it out
/// again through Data.
/// </summary>
public class StringStringArrayDictionary : SerializableDictionary<string, string[], StringArrayStorage>;

public class StringStringListDictionary : SerializableDictionary<string, List<string>, StringListStorage>;

public class StringIntArrayDictionary : SerializableDictionary<string, int[], IntArrayStorage>;

public class StringIntListDictionary : SerializableDictionary<string, List<int>, IntListStorage>;

public class StringColorArrayDictionary : SerializableDictionary<string, Color[], ColorArrayStorage>;
