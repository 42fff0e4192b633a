/// <summary>Centres the cells of a grid where the screen has a notch.</summary>
[LuaPatch]
public class NotchGridChildAlignmentModifier : SceneBehaviour
{
    protected override void OnStart()
    {
        var layout = GetComponent<GridLayoutGroup>();
        if (layout.Exists()) layout.ChildAlignment = Host.HasNotch ? Alignment.UpperCenter : Alignment.UpperLeft;
    }
}
