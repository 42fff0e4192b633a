using System.Data;
using System.Globalization;
using System.Reflection;

namespace SqliteORM;

/// <summary>Base of records that are stored in a database table. The public fields are the columns.</summary>
public abstract class DBModel<T>(string? tableName = null) where T : DBModel<T>
{
    public long id;

    /// <summary>The table's name; if it is empty, the class name is used.</summary>
    public string? TableName { get; set; } = tableName;

    /// <summary>The fields that are stored as columns: the record's own, then the inherited ones.</summary>
    public static IReadOnlyList<FieldInfo> FieldInfos { get; } = [.. FindFields()];

    /// <summary>Reads the current row of a query result. Columns without a matching field are ignored.</summary>
    [PublicApi]
    public void Import(IDataReader dataReader)
    {
        for (var i = 0; i < dataReader.FieldCount; i++)
            foreach (var field in FieldInfos)
                if (field.Name == dataReader.GetName(i))
                    Set(field, dataReader.GetValue(i));
    }

    /// <summary>Sets the fields whose names occur in the dictionary.</summary>
    [PublicApi]
    public void Import(IDictionary<string, object?> data)
    {
        foreach (var field in FieldInfos)
            if (data.TryGetValue(field.Name, out var value))
                Set(field, value);
    }

    /// <summary>Converts a value to a field's type. If that fails, it is returned unchanged and a line is logged.</summary>
    public static object? ConvertToBaseType(object? obj, Type type)
    {
        if (obj == null) return null;
        if (type == typeof(string)) return Convert.ToString(obj, CultureInfo.InvariantCulture);
        if (!IsSupported(type))
        {
            Log.Warning($"{type.Name} not support ");
            return obj;
        }

        try
        {
            return Convert.ChangeType(obj, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            Log.Exception(error);
            return obj;
        }
    }

    static bool IsSupported(Type type) => !type.IsEnum && Type.GetTypeCode(type) is
        TypeCode.Single or TypeCode.Double or TypeCode.Int32 or TypeCode.Int16 or TypeCode.Int64 or TypeCode.Char or TypeCode.Byte or TypeCode.Boolean;

    /// <summary>
    /// Sets a field. A value that does not fit leaves the field as it was. SQL NULL is the empty text for a text field and does not fit a number.
    /// </summary>
    void Set(FieldInfo field, object? value)
    {
        var converted = ConvertToBaseType(value, field.FieldType);
        if (converted == null || field.FieldType.IsInstanceOfType(converted)) field.SetValue(this, converted);
    }

    static IEnumerable<FieldInfo> FindFields()
    {
        for (var type = typeof(T); type != typeof(object); type = type!.BaseType)
            foreach (var field in type!.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
                yield return field;
    }
}
