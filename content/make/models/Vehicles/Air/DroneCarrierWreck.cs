using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>
/// What is left of the drone carrier, in pieces that fall on their own: "Bow", "Middle", "Stern", "PodLeft" and "PodRight". Fires burn at their nodes
/// "Fire…".
/// </summary>
public static class DroneCarrierWreck
{
    static readonly Finish ember = Finish.Light(1.0f, 0.30f, 0.05f);

    public static Model Build()
    {
        var model = new Model("DroneCarrierWreck")
        {
            Triangles = 9000,
            TextureWidth = 1024,
            TextureHeight = 1024,
            ShadeReach = 46,
            LongestFacet = 55,
            Weathering = new(PanelSize: 9, Grime: 0.6f, Streaks: 0.3f, Seams: 0.5f),
        };
        var random = new Random(11);
        var whole = new Hull("Hull", DroneCarrier.HullSlices);

        var bow = Add("Bow", 70, 250, middle: 140);
        var middle = Add("Middle", -70, 66, middle: 0);
        var stern = Add("Stern", -190, -76, middle: -130);
        AddSpine(bow, 72, 198, 26);
        AddSpine(middle, -66, 60, 31);
        stern.Add(Ship.House("Tower", null, 4, 22, -126, -80, 28, 50, 5, 8));
        stern.Add(Ship.House("Tower", null, 7, 13, -114, -86, 48, 61, 4, 5));
        foreach (float x in new[] { -113f, -70, -27, 27, 70, 113 })
            stern.Add(Ship.House("Engine", null, x, 18, -226 + MathF.Abs(x) * 0.12f, -165, -11, 17, 4, 5));

        foreach (var (name, side) in new[] { ("PodRight", 1), ("PodLeft", -1) })
        {
            var part = model.Root.Add(new Part(name, new(side * 124, 4, -40)));
            var pod = new Hull("Pod", [.. DroneCarrier.PodSlices.Select(slice => slice with { X = side * slice.X })]) { HasEnds = true };
            pod.AddTo(part);
            for (int i = 0; i < 3; i++) AddFire(part, side * 124, 24, -130 + i * 80);
        }

        AddFire(bow, 10, 30, 82);
        AddFire(bow, -30, 24, 110);
        AddFire(middle, 40, 34, 54);
        AddFire(middle, -50, 34, -50);
        AddFire(middle, 10, 44, 0);
        AddFire(stern, -40, 30, -84);
        AddFire(stern, 60, 24, -130);
        AddFire(stern, 0, 20, -185);
        model.Coats.Add(DroneCarrier.Burnt);
        return model;

        Part Add(string name, float rear, float front, float middle)
        {
            var part = model.Root.Add(new Part(name, new(0, 6, middle)));
            var hull = new Hull("Hull", [.. new[] { 0, 0.25f, 0.5f, 0.75f, 1 }.Select(share => SliceAt(Maths.Mix(rear, front, share)))]) { HasChine = true, HasEnds = true };
            hull.AddTo(part);
            if (front < 200) Tear(part, front, 1);
            if (rear > -180) Tear(part, rear, -1);
            return part;
        }

        Slice SliceAt(float z) => new(z, whole.At(z, 0.5f).X, whole.Top(z), whole.At(z, 1).Y, 2, 1.1f, 1.1f);

        // Decks and beams that stick out of a break, with the fire inside between them.
        void Tear(Part part, float z, int way)
        {
            float half = whole.At(z, 0.5f).X, top = whole.Top(z), bottom = whole.At(z, 1).Y;
            for (int i = 0; i < 7; i++)
            {
                float x = half * (-0.6f + 0.2f * i), room = 1 - MathF.Abs(x) / half;
                part.Add(Shapes.Box("Ember", ember, new(x, 2 + (random.NextSingle() - 0.5f) * 20 * room, z + way * 0.6f), new(half * 0.16f, 12 * room, 1.4f)));
            }

            for (int i = 0; i < 44; i++)
            {
                float x = half * (random.NextSingle() * 1.8f - 0.9f), room = 1 - MathF.Abs(x) / half, y = Maths.Mix(bottom * room, top * room, random.NextSingle());
                float length = 5 + 26 * random.NextSingle() * random.NextSingle(), pitch = 50 * (random.NextSingle() - 0.5f), yaw = 40 * (random.NextSingle() - 0.5f);
                bool isPlate = i % 3 > 0;
                Vector3 place = new(x, y, z), size = isPlate ? new(5 + 16 * random.NextSingle(), 1.1f, length) : new(1.3f, 1.3f, length * 1.5f);
                part.Add(Shapes.Box("Shard", null, place + Vector3.UnitZ * (way * length * 0.4f), size, 0, p => place + (p - place).Turned(pitch, yaw)));
            }
        }
    }

    static void AddSpine(Part part, float rear, float front, float half)
    {
        part.Add(Ship.House("Spine", null, 0, half, rear, front, 16, 43, 4, 9));
        for (float z = rear + 12; z < front - 12; z += 24) part.AddPair(Ship.House("Buttress", null, half, 3, z - 3, z + 3, 14, 39, 2, cut: 0));
    }

    static void AddFire(Part part, float x, float y, float z) => part.Add(new Part($"Fire{part.Children.Count}", new(x, y, z)));
}
