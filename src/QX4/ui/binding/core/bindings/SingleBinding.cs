namespace UIBinding;

/// <summary>A binding to one path.</summary>
public abstract class SingleBinding : BaseBinding
{
    /// <summary>Names joined by '.'; each '/' before them climbs one model view.</summary>
    [Stored] public string Path = "";

    /// <summary>Tells authors what the path leads to.</summary>
    [Stored] public BindingPropertyType Type;

    [Stored] public string ProcessedPath = "";

    protected override void OnValidate()
    {
        if (Path == "")
        {
            Log.Error($"Path Is Null \n{Utils.GetDisplayHierarchy(Transform)}", WorldObject);
            return;
        }

        if (Host.IsPlaying) return;
        Path = Path.Trim();
        if (!Path.Contains(BindingCore.PropertySeparator)) ProcessedPath = $"_private{Path.TrimStart('/')}Property";
    }
}
