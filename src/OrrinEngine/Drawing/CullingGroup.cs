namespace OrrinEngine;

/// <summary>Reports when spheres become visible to a camera or hidden, and when they change their distance band.</summary>
public sealed class CullingGroup
{
    BoundingSphere[] spheres = [];
    (int Band, bool IsVisible)[] states = [];

    /// <summary>Raised inside <see cref="Step"/> for each sphere that changed.</summary>
    public event Action<CullingChange>? StateChanged;

    /// <summary>The camera that decides visibility. Without one nothing is reported.</summary>
    public Camera? Camera { get; set; }

    /// <summary>The point from which distances are measured.</summary>
    public Transform? ReferencePoint { get; set; }

    /// <summary>The ends of the distance bands in metres, in ascending order. A last band lies beyond them.</summary>
    public float[] Distances { get; set; } = [];

    /// <summary>The spheres to watch. New ones count as visible and in band 0.</summary>
    public BoundingSphere[] Spheres
    {
        get => spheres;
        set
        {
            spheres = value;
            states = new (int, bool)[value.Length];
            Array.Fill(states, (0, true));
        }
    }

    /// <summary>Updates visibility and distances. Call it once a frame.</summary>
    public void Step()
    {
        if (!Camera.Exists() || !ReferencePoint.Exists()) return;
        var frustum = new Frustum(Camera.WorldToCamera * Camera.Projection);
        var from = ReferencePoint.Position;
        for (var i = 0; i < spheres.Length; i++)
        {
            var (sphere, last) = (spheres[i], states[i]);
            var now = (Band: BandOf(Vector3.Distance(from, sphere.Center) - sphere.Radius), IsVisible: frustum.MaySee(sphere.Center, sphere.Radius));
            if (now == last) continue;
            states[i] = now;
            StateChanged?.Invoke(new CullingChange(i, last.Band, now.Band, last.IsVisible, now.IsVisible));
        }
    }

    int BandOf(float distance)
    {
        var band = 0;
        while (band < Distances.Length && distance >= Distances[band]) band++;
        return band;
    }
}
