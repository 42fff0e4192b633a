using System.Globalization;
using Zarn;

namespace UIBinding;

/// <summary>Loads a page's background below its object. The background can have its own script.</summary>
public class LuaBackgroundLoadBinding : LuaPartBinding
{
    /// <summary>The background's width and height in units; <see cref="None"/> keeps the template's.</summary>
    public enum BackgroundSizeEnum { None, _1340x630, _1580x730, _1580x836, _1580x930, _1860x930, _1900x1074, _2132x1124, _1742x930, _2168x930 }

    [Stored] public string ClassName = "BackgroundNoTab";
    [Stored] public string PrefabPath = "BackgroundNoTab";

    /// <summary>Loads the background when the page is created. Otherwise a script calls <see cref="Load"/>.</summary>
    [Stored] public bool LoadOnAwake = true;

    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public BackgroundSizeEnum SizeType;

    public WorldObject? Go;

    internal override bool HasScript => Assets.Has($"page.{ClassName}.lua");

    internal override string ScriptName => ClassName;

    Vector2 Size => $"{SizeType}".Split('_', 'x') is [_, var width, var height]
        ? new(int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture))
        : default;

    public void Load()
    {
        if (!Go.Exists()) Go = new Placement(SiblingIndex, ResetPos ? Position : null, null, null, Size).Copy(Loader.UIPrefabLoader(PrefabPath), Transform);
    }

    protected override void Build()
    {
        if (LoadOnAwake) Load();
    }
}
