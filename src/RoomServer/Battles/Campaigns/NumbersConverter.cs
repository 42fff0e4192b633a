using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace RoomServer;

/// <summary>Reads a list of numbers in the notation "10,25,20".</summary>
sealed class NumbersConverter : JsonConverter<float[]>
{
    public override float[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        [.. reader.GetString()!.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];

    public override void Write(Utf8JsonWriter writer, float[] value, JsonSerializerOptions options) => throw new NotSupportedException();
}
