namespace OrrinEngine;

/// <summary>Finds what a camera sees.</summary>
static class Culling
{
    /// <summary>A corner of the picture is that much farther from the eye than ahead of it.</summary>
    const float CornerShare = 0.6f;

    /// <summary>Fills the camera's queue and tells how near its nearest thing may be.</summary>
    public static float Collect(Camera camera, in Matrix4x4 viewProjection)
    {
        camera.Queue.Clear();
        var frustum = new Frustum(viewProjection);
        var eye = camera.Transform.Position;
        var nearest = float.PositiveInfinity;
        foreach (var renderer in Stage.Renderers)
        {
            try
            {
                if (!IsSeen(renderer, camera, frustum, eye)) continue;
                renderer.MarkSeen(camera);
                if (camera.FarthestNear > camera.Near) nearest = MathF.Min(nearest, renderer.DistanceFrom(eye));
                Enqueue(camera.Queue, renderer, Vector3.Distance(eye, renderer.Bounds.Center));
            }
            catch (Exception error)
            {
                Log.Exception(error, renderer);
            }
        }

        return nearest * CornerShare;
    }

    static bool IsSeen(Renderer renderer, Camera camera, in Frustum frustum, Vector3 eye)
    {
        var layer = renderer.WorldObject.Layer & 31; // an unknown layer is -1
        if ((camera.CullingMask & 1 << layer) == 0) return false;
        var box = renderer.Bounds;
        if (box.IsEmpty || !frustum.MaySee(box)) return false;
        var farthest = camera.LayerDistances[layer];
        if (farthest > 0 && Vector3.Distance(eye, box.Nearest(eye)) > farthest) return false;
        return !renderer.Lod.Exists() || renderer.Lod.Shows(renderer, camera);
    }

    static void Enqueue(DrawQueue queue, Renderer renderer, float distance)
    {
        var materials = renderer.SharedMaterials;
        if (materials.Count == 0) return;
        for (var part = 0; part < renderer.PartCount; part++)
        {
            var material = materials[Math.Min(part, materials.Count - 1)];
            if (material.Exists()) queue.Add(renderer, part, material, distance);
        }
    }
}
