using System.Text.Json;
using System.Text.Json.Serialization;

namespace RoomServer;

/// <summary>An enemy of the escort as its table writes it: "Tank/x,y,z|pitch,yaw,roll".</summary>
/// <param name="Kind">A row of the table's "units".</param>
[JsonConverter(typeof(Converter))]
sealed record EscortEnemy(string Kind, CustomValue Place)
{
    public const string Plane = "Plane";
    public const string Drone = "Drone";
    public const string MissileVehicle = "MissileVehicle";
    public const string Tank = "Tank";

    public bool Flies => Kind is Plane or Drone;

    sealed class Converter : JsonConverter<EscortEnemy>
    {
        public override EscortEnemy Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.GetString()!.Split('/') is [var kind, var place] ? new(kind, PlaceConverter.Parse(place)) : throw new JsonException("An enemy needs a kind and a place.");

        public override void Write(Utf8JsonWriter writer, EscortEnemy value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
