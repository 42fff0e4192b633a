using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace RoomServer;

/// <summary>Reads a place in the notation "x,y,z|pitch,yaw,roll". The angles may be missing.</summary>
sealed class PlaceConverter : JsonConverter<CustomValue>
{
    public static CustomValue Parse(string text)
    {
        float[] numbers = [.. text.Split('|', ',').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        if (numbers.Length is not (3 or 6)) throw new JsonException("A place needs three numbers, or six.");
        var place = new PropertySet(PropertyLayout.Coord);
        foreach (var (name, number) in PropertyLayout.Coord.Fields.Keys.Zip(numbers)) place[name] = number;
        return place.Value;
    }

    public override CustomValue Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => Parse(reader.GetString()!);

    public override void Write(Utf8JsonWriter writer, CustomValue value, JsonSerializerOptions options) => throw new NotSupportedException();
}
