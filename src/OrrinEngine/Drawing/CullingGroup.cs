namespace OrrinEngine;

/// <summary>Watches spheres: whether a camera sees them, and in which band of distances from a point they lie.</summary>
public sealed class CullingGroup
{
    BoundingSphere[] spheres = [];
    (int Band, bool IsVisible)[] states = [];

    /// <summary>Raised for each sphere that changed, inside <see cref="Step"/>.</summary>
    public event Action<CullingChange>? StateChanged;

    /// <summary>While there is none, nothing is reported.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Where distances are measured from.</summary>
    public Transform? ReferencePoint { get; set; }

    /// <summary>The ends of the bands in metres, in rising order. Beyond the last one there is one more band.</summary>
    public float[] Distances { get; set; } = [];

    /// <summary>At first they count as seen and in band 0.</summary>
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

    /// <summary>To be called once a frame.</summary>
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
