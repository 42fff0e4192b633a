namespace Zarn;

public static class TransformHelper
{
    /// <summary>The first descendant with the given name or path. Children are searched before their descendants.</summary>
    public static Transform? FindChild(Transform parentTF, string childName)
    {
        var found = parentTF.Find(childName);
        for (var i = 0; i < parentTF.ChildCount && !found.Exists(); i++) found = FindChild(parentTF.Child(i), childName);
        return found;
    }

    /// <summary>Rotates a part of the way towards a direction.</summary>
    /// <param name="rotationSpeed">The part of the way to turn. 1 turns all the way.</param>
    [PublicApi]
    public static void LookAtTarget(Transform? transform, Vector3 targetDir, float rotationSpeed)
    {
        if (!transform.Exists() || Mathx.Same(targetDir, Vector3.Zero)) return;
        transform.Rotation = Mathx.Nlerp(transform.Rotation, Mathx.LookRotation(targetDir, Vector3.UnitY), rotationSpeed);
    }

    /// <summary>The object's path from the root: "Root/Body/Wing".</summary>
    public static string GetHierarchy(Transform? trans)
    {
        if (!trans.Exists()) return "";
        return trans.Parent.Exists() ? $"{GetHierarchy(trans.Parent)}/{trans.Name}" : trans.Name;
    }

    public static void ResetTf(Transform transform) => transform.LocalIdentity();
}
