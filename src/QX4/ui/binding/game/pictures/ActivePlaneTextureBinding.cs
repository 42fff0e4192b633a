namespace UIBinding;

/// <summary>
/// Shows the name at <see cref="iconPath"/> as a plane's picture while its value is true, and as an icon otherwise. To do so it replaces its object's
/// graphic and the bindings that fill it.
/// </summary>
public class ActivePlaneTextureBinding : BooleanBinding
{
    [Stored] public string iconPath = "";
    [Stored] public float imgScale = 1;
    [Stored] public float planeScale = 1;
    [Stored] public bool scaleBindingExist;
    [Stored] public string scaleBindingPath = "";

    public void AddRawImage()
    {
        WorldObject.GetOrAddComponent<RawImage>().RaycastTarget = false;
        var picture = WorldObject.GetOrAddComponent<PlaneDisplayTextureBinding>();
        picture.UpdateScale(planeScale);
        BindTo(picture, iconPath);
    }

    public void AddImage()
    {
        WorldObject.GetOrAddComponent<Image>().RaycastTarget = false;
        var icon = WorldObject.GetOrAddComponent<VistaImageBinding>();
        icon.MakePixelPerfect = !scaleBindingExist;
        icon.UpdateScale(imgScale);
        BindTo(icon, iconPath);
    }

    public void AddScaleBinding()
    {
        if (!scaleBindingExist) return;
        var scale = WorldObject.GetOrAddComponent<VistaLocalScaleBinding>();
        (scale.Direction, scale.InitialValue) = (BindingDirection.ModelToViewOnly, BindingInitialValue.TakeFromModel);
        if (scale.ModifyRectSize) Transform.LocalScale = Vector3.One;
        BindTo(scale, scaleBindingPath);
    }

    public void RemoveRawImage() => Remove(GetComponent<PlaneDisplayTextureBinding>(), GetComponent<RawImage>());

    public void RemoveImage() => Remove(GetComponent<VistaImageBinding>(), GetComponent<Image>());

    public void RemoveScaleBinding()
    {
        if (scaleBindingExist) Remove(GetComponent<VistaLocalScaleBinding>());
    }

    /// <summary>Removes this component from buttons, which would lose their graphic.</summary>
    protected override void OnValidate()
    {
        base.OnValidate();
        scaleBindingPath = GetComponent<VistaLocalScaleBinding>().OrNull()?.Path ?? "";
        scaleBindingExist = GetComponent<VistaLocalScaleBinding>().Exists();
        if (GetComponent<VistaOnClickBinding>().Exists() || GetComponent<VistaOnClickParamsBinding>().Exists()) Remove(this);
    }

    /// <summary>Checks for a click binding again, because the template may have added it after validation.</summary>
    protected override void OnCreated()
    {
        OnValidate();
        if (this.Exists()) base.OnCreated();
    }

    protected override void ApplyNewValue(bool isPlane)
    {
        RemoveScaleBinding();
        if (isPlane)
        {
            RemoveImage();
            AddRawImage();
        }
        else
        {
            RemoveRawImage();
            AddImage();
        }

        AddScaleBinding();
    }

    static void BindTo(SingleBinding binding, string path)
    {
        binding.Path = path;
        binding.UpdateBinding();
    }

    static void Remove(params ReadOnlySpan<Component?> components)
    {
        foreach (var component in components)
            if (component.Exists())
                Engine.DestroyNow(component);
    }
}
