/*
 * Keeps named values in a small array that is searched from the start. An entry holds either a
 * vector, which also serves for floats and colours, or a reference to a texture, an array or a
 * matrix. Setting a name again replaces its entry, whatever kind it was, and a getter of another
 * kind then falls back to its default. Writers raise Version, by which a reader can notice
 * changes.
 */
namespace OrrinEngine;

/// <summary>Shader values by name, of a material, of a renderer or global.</summary>
public sealed class ShaderValues
{
    /// <summary>
    /// Only the first count entries are valid; the rest is spare room.
    /// </summary>
    Entry[] entries = [];
    int count;

    public bool IsEmpty => count == 0;

    /// <summary>Grows with every change.</summary>
    internal int Version { get; private set; }

    public bool Has(PropertyId name) => Find(name) >= 0;

    public float GetFloat(PropertyId name) => GetVector(name).X;

    public Vector4 GetVector(PropertyId name) => Find(name) is >= 0 and var i ? entries[i].Vector : default;

    public Color GetColor(PropertyId name) => (Color)GetVector(name);

    public Texture? GetTexture(PropertyId name) => Find(name) is >= 0 and var i ? entries[i].Reference as Texture : null;

    /// <summary>
    /// A matrix is stored as an array of one element, which tells it apart from the other
    /// references.
    /// </summary>
    public Matrix4x4 GetMatrix(PropertyId name) =>
        Find(name) is >= 0 and var i && entries[i].Reference is Matrix4x4[] own ? own[0] : Matrix4x4.Identity;

    public void SetFloat(PropertyId name, float value) => Set(name, new Vector4(value, 0, 0, 0), null);

    public void SetVector(PropertyId name, Vector4 value) => Set(name, value, null);

    public void SetVector(PropertyId name, Vector3 value) => Set(name, new Vector4(value, 0), null);

    public void SetVector(PropertyId name, Vector2 value) => Set(name, new Vector4(value, 0, 0), null);

    public void SetColor(PropertyId name, Color value) => Set(name, value, null);

    /// <summary>Sets a texture. Null or a destroyed texture reads as white.</summary>
    public void SetTexture(PropertyId name, Texture? value) => Set(name, default, value);

    public void SetMatrix(PropertyId name, in Matrix4x4 value)
    {
        // Writing into the existing array saves an allocation at each change. It relies on
        // CopyFrom cloning matrices, or copies would change too.
        if (Find(name) is >= 0 and var i && entries[i].Reference is Matrix4x4[] own)
        {
            own[0] = value;
            Version++;
            return;
        }

        Set(name, default, new[] { value });
    }

    /// <summary>The array is kept, not copied; set it again after changing it.</summary>
    public void SetArray(PropertyId name, float[] values) => Set(name, default, values);

    /// <inheritdoc cref="SetArray(PropertyId, float[])"/>
    public void SetArray(PropertyId name, Vector4[] values) => Set(name, default, values);

    public void Clear()
    {
        // Clearing the entries lets go of their textures and arrays, while the room stays for
        // reuse.
        Array.Clear(entries, 0, count);
        count = 0;
        Version++;
    }

    public void CopyFrom(ShaderValues other)
    {
        // The range makes a new array, so later changes of entries stay separate. Textures and
        // arrays given to SetArray are still shared.
        entries = other.entries[..other.count];
        count = other.count;
        for (var i = 0; i < count; i++)
            if (entries[i].Reference is Matrix4x4[] matrix)
                entries[i].Reference = matrix.Clone();

        Version++;
    }

    internal bool TryGet(PropertyId name, out Entry entry)
    {
        var i = Find(name);
        entry = i >= 0 ? entries[i] : default;
        return i >= 0;
    }

    int Find(PropertyId name)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Name == name)
                return i;

        return -1;
    }

    void Set(PropertyId name, Vector4 vector, object? reference)
    {
        var i = Find(name);
        if (i < 0)
        {
            // The room grows from 0 to 4, then 8, then 16.
            if (count == entries.Length) Array.Resize(ref entries, Math.Max(4, count * 2));
            i = count++;
        }

        entries[i] = new Entry(name, vector, reference);
        Version++;
    }

    internal record struct Entry(PropertyId Name, Vector4 Vector, object? Reference);
}
