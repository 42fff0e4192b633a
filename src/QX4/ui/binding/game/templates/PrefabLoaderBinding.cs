using Zarn;

namespace UIBinding;

/// <summary>Shows an interface template below its object. The model provides its name. The copy's bindings use the same model.</summary>
public class PrefabLoaderBinding : TextBinding
{
    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public bool ResetRotation;
    [Stored] public Quaternion Rotation = Quaternion.Identity;
    [Stored] public bool RestScale;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Vector2 SizeDelta;

    public WorldObject? Go;

    /// <summary>Loads the template. Does nothing while a copy exists.</summary>
    public void LoadPrefab(string PrefabPath)
    {
        if (Go.Exists() || PrefabPath == "") return;
        var placement = new Placement(SiblingIndex, ResetPos ? Position : null, ResetRotation ? Rotation : null, RestScale ? Scale : null, SizeDelta);
        Go = placement.Copy(LoadTemplate(PrefabPath), Transform);
        Go.OrNull()?.Name = PrefabPath;
    }

    public void DestroyPrefab()
    {
        if (Go.Exists()) Engine.DestroyNow(Go);
    }

    /// <summary>Binds again, with the copy's bindings, after a recycled list item has got another model.</summary>
    public override void Bind()
    {
        base.Bind();
        if (!Go.Exists()) return;
        foreach (var binding in RootModelView.GetBindings(Go)) binding.OnContextChange();
    }

    protected virtual WorldObject? LoadTemplate(string name) => Loader.UIPrefabLoader(name);

    protected override void ApplyNewValue(string nv)
    {
        if (Go.OrNull()?.Name != nv) DestroyPrefab();
        LoadPrefab(nv);
    }
}
