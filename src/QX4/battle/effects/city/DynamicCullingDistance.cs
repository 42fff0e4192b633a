namespace Zarn;

/// <summary>Limits a camera's view distance on some layers, depending on its height.</summary>
public class DynamicCullingDistance : SceneBehaviour
{
    const float LowHeight = 400;

    /// <summary>The camera; by default the one on the same object.</summary>
    [Stored] public Camera? Camera;

    // Metres by layer, below and above 400 m; 0 is as far as the camera sees.
    [Stored] public float[] LayerCullDistances1 = new float[32];
    [Stored] public float[] LayerCullDistances2 = new float[32];

    protected override void OnCreated()
    {
        if (!Camera.Exists()) Camera = GetComponent<Camera>();
    }

    protected override void OnUpdate()
    {
        if (!Camera.Exists()) return;
        var distances = Transform.Position.Y < LowHeight ? LayerCullDistances1 : LayerCullDistances2;
        for (var layer = 0; layer < distances.Length; layer++) Camera.SetLayerDistance(layer, distances[layer]);
    }
}
