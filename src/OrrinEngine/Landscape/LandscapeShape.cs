using System.IO.Compression;

namespace OrrinEngine;

/// <summary>The baked geometry of a landscape: its heights, houses, trees and clouds.</summary>
public sealed class LandscapeShape(HeightMap land, House[] houses, Tree[] trees, Cloud[] clouds) : EngineObject
{
    const float HeightStep = 0.04f;
    const float Lowest = -400;

    public HeightMap Land { get; } = land;

    public House[] Houses { get; } = houses;

    /// <summary>The trees in random order, so that drawing only the first half gives a forest that is thinner everywhere.</summary>
    public Tree[] Trees { get; } = trees;

    public Cloud[] Clouds { get; } = clouds;

    /// <summary>The same area and clouds with open sea instead of land.</summary>
    public LandscapeShape Flooded()
    {
        var floor = new HeightMap(1, 2 * Land.Half);
        Array.Fill(floor.Heights, Lowest);
        return new LandscapeShape(floor, [], [], Clouds);
    }

    public static LandscapeShape Read(Stream file)
    {
        using var unpacked = new MemoryStream(); // many small reads are slow on a packed stream
        using (var packed = new BrotliStream(file, CompressionMode.Decompress)) packed.CopyTo(unpacked);
        unpacked.Position = 0;
        using var reader = new BinaryReader(unpacked);
        var land = ReadLand(reader);
        var houses = ReadAll(reader, () => new House(ReadPoint(reader), reader.ReadSingle(), ReadPoint(reader), reader.ReadBoolean(), ReadPoint(reader)));
        var trees = ReadAll(reader, () => ReadTree(reader, land));
        var clouds = ReadAll(reader, () => new Cloud(ReadPoint(reader), reader.ReadSingle(), reader.ReadByte()));
        return new LandscapeShape(land, houses, trees, clouds);
    }

    public void Write(Stream file)
    {
        using var packed = new BrotliStream(file, CompressionLevel.SmallestSize);
        using var writer = new BinaryWriter(packed);
        WriteLand(writer);
        WriteAll(writer, Houses, house =>
        {
            WritePoint(writer, house.Position);
            writer.Write(house.Yaw);
            WritePoint(writer, house.Size);
            writer.Write(house.HasFlatRoof);
            WritePoint(writer, house.WallColor);
        });
        WriteAll(writer, Trees, tree => WriteTree(writer, tree));
        WriteAll(writer, Clouds, cloud =>
        {
            WritePoint(writer, cloud.Position);
            writer.Write(cloud.Size);
            writer.Write((byte)cloud.Kind);
        });
    }

    /// <summary>Writes the heights as differences between neighbours, which are small and compress well.</summary>
    void WriteLand(BinaryWriter writer)
    {
        writer.Write(Land.Cells);
        writer.Write(Land.CellSize);
        ushort last = 0;
        foreach (var height in Land.Heights)
        {
            var steps = (ushort)Math.Clamp(MathF.Round((height - Lowest) / HeightStep), 0, ushort.MaxValue);
            writer.Write((ushort)(steps - last));
            last = steps;
        }
    }

    static HeightMap ReadLand(BinaryReader reader)
    {
        var land = new HeightMap(reader.ReadInt32(), reader.ReadSingle());
        ushort last = 0;
        foreach (ref var height in land.Heights.AsSpan())
        {
            last += reader.ReadUInt16();
            height = last * HeightStep + Lowest;
        }

        return land;
    }

    void WriteTree(BinaryWriter writer, in Tree tree)
    {
        writer.Write((ushort)((tree.Position.X / Land.Half + 1) * short.MaxValue));
        writer.Write((ushort)((tree.Position.Z / Land.Half + 1) * short.MaxValue));
        writer.Write((byte)(tree.Height * 10));
    }

    static Tree ReadTree(BinaryReader reader, HeightMap land)
    {
        var x = (reader.ReadUInt16() / (float)short.MaxValue - 1) * land.Half;
        var z = (reader.ReadUInt16() / (float)short.MaxValue - 1) * land.Half;
        return new Tree(new Vector3(x, land.HeightAt(x, z), z), reader.ReadByte() / 10f);
    }

    static void WritePoint(BinaryWriter writer, Vector3 point)
    {
        writer.Write(point.X);
        writer.Write(point.Y);
        writer.Write(point.Z);
    }

    static Vector3 ReadPoint(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    static void WriteAll<T>(BinaryWriter writer, T[] items, Action<T> write)
    {
        writer.Write(items.Length);
        foreach (var item in items) write(item);
    }

    static T[] ReadAll<T>(BinaryReader reader, Func<T> read)
    {
        var items = new T[reader.ReadInt32()];
        for (var i = 0; i < items.Length; i++) items[i] = read();
        return items;
    }
}
