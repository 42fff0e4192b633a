using UIBinding;
using UIMark;

/// <summary>Declares a <see cref="VistaMark"/>, which explains the settings, in the template of a Lua page.</summary>
public class LuaMark : LuaBindingBase
{
    [Stored] public int id;
    [Stored] public ConstMark mainKey;
    [Stored] public string subKey = "";
    [Stored] public MarkType markTyp;
    [Stored] public MarkStatus markStatus = MarkStatus.Default;
    [Stored] public MarkRefreshTyp refreshType = MarkRefreshTyp.UserProfileUpdate;
    [Stored] public Alignment anchorType = Alignment.UpperRight;
    [Stored] public Vector2 rectSize;
    [Stored] public Vector2 anchorOffset;
    [Stored] public List<Graphic> _graphic = [];
    [Stored] public WorldObject? loadGo;

    /// <summary>Only used by editors, like <see cref="IsActive"/>. The player sees the twin's object.</summary>
    public WorldObject? entity;

    public bool IsActive { get; set; }

    public override object? Widget => Twin;

    protected override Type TwinType => typeof(VistaMark);

    /// <summary>The path of a transform from an ancestor (exclusive) or from the root, joined by '/'.</summary>
    public static string ParseGoPath(Transform? tf, Transform? parentTs = null)
    {
        if (!tf.Exists()) return "";
        return tf.Parent.Exists() && tf.Parent != parentTs ? $"{ParseGoPath(tf.Parent, parentTs)}/{tf.Name}" : tf.Name;
    }

    public string GetBindMemberName(string memberName) => memberName + "_Mark";

    /// <summary>Generates the Lua code that creates this mark, for authoring tools.</summary>
    public string GetLuaMeberStr(string memberName, string ClassName)
    {
        var kind = GetComponent<LuaSingleUseMark>().Exists() ? "VistaSingleUseMark" : "VistaMark";
        var key = subKey.Replace("\\", @"\\").Replace("\"", "\\\"").Replace("\n", @"\n").Replace("\r", @"\r");
        var template = LoadGoPath(out var text);
        return string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"\t--@@RefType UIMark.VistaMark#VistaMark\n" +
            $"\tself.{luaMemberName} = {kind}:new(self.{memberName} , {id} , \"{key}\" , {markTyp:D} , {markStatus:D} , {refreshType:D} , \"{anchorType}\" , " +
            $"{{ x = {rectSize.X}, y = {rectSize.Y} }} , {{ x = {anchorOffset.X}, y = {anchorOffset.Y} }} , {template}, {text})\n" +
            $"\tself:AddMark(self.{luaMemberName})");
    }

    /// <summary>Adds the modules that the generated code needs.</summary>
    public void MakeRequire(ref string AllRequireFile)
    {
        foreach (var line in (string[])["require(\"UIMark.VistaMark\")", "require(\"UIMark.VistaSingleUseMark\")"])
            if (!AllRequireFile.Contains(line))
                AllRequireFile += "\n" + line;
    }

    /// <summary>Always "nil": the generated code uses neither a template nor a text.</summary>
    public string LoadGoPath(out string localizeTextBinding) => localizeTextBinding = "nil";

    // Authoring tools call these on every kind of mark; a declaration has nothing to show.
    public bool Create(MarkType typ, MarkStatus status) => true;

    public bool Active(bool active) => active;

    public WorldObject? CreatePoint(WorldObject? template) => null;

    public void RedirectToMark() { }

    public void CreateTest() { }

    protected override void Configure(SceneBehaviour twin) => ((VistaMark)twin).id = id != 0 ? id : (int)mainKey;
}
