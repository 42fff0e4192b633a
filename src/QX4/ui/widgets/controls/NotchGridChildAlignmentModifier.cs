/// <summary>Centres the cells of a grid on displays with a notch.</summary>
[LuaPatch]
public class NotchGridChildAlignmentModifier : SceneBehaviour
{
    protected override void OnStart()
    {
        var layout = GetComponent<GridLayoutGroup>();
        if (layout.Exists()) layout.ChildAlignment = CanvasPaddingHelper.IsFringeScreen ? Alignment.UpperCenter : Alignment.UpperLeft;
    }
}
