namespace OrrinEngine;

/// <summary>Finds what a camera sees.</summary>
static class Culling
{
    /// <summary>A corner of the picture is that much farther from the eye than ahead of it.</summary>
    const float CornerShare = 0.6f;

    /// <summary>Collects what the camera sees, and returns the distance of the nearest object.</summary>
    public static float Collect(Camera camera, in Matrix4x4 viewProjection)
    {
        var queue = camera.Queue;
        queue.Clear();
        var frustum = new Frustum(viewProjection);
        var eye = camera.Transform.Position;
        var mask = camera.CullingMask;
        var layerDistances = camera.LayerDistances;
        var nearest = float.PositiveInfinity;

        foreach (var renderer in Stage.Renderers)
        {
            try
            {
                var layer = renderer.WorldObject.Layer;
                if ((mask & 1 << layer) == 0) continue;
                var box = renderer.Bounds;
                if (box.IsEmpty || !frustum.MaySee(box)) continue;
                var distance = Vector3.Distance(eye, box.Center);
                if (layerDistances[layer] > 0 && Vector3.Distance(eye, box.Nearest(eye)) > layerDistances[layer]) continue;
                if (renderer.Lod.Exists() && !renderer.Lod.Shows(renderer, camera)) continue;

                renderer.MarkSeen(camera);
                if (camera.FarthestNear > camera.Near) nearest = MathF.Min(nearest, renderer.DistanceFrom(eye));
                Enqueue(queue, renderer, distance);
            }
            catch (Exception error)
            {
                Log.Exception(error, renderer); // kinds of the game's own may fail
            }
        }

        return nearest * CornerShare;
    }

    static void Enqueue(DrawQueue queue, Renderer renderer, float distance)
    {
        var parts = renderer.PartCount;
        for (var part = 0; part < parts; part++)
            if (renderer.MaterialOf(part) is var material && material.Exists())
                queue.Add(renderer, part, material, distance);
    }
}
