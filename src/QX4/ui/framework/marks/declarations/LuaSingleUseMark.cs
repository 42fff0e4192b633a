/// <summary>Declares a <see cref="UIMark.VistaSingleUseMark"/>.</summary>
public class LuaSingleUseMark : LuaMark
{
    protected override Type TwinType => typeof(UIMark.VistaSingleUseMark);
}
