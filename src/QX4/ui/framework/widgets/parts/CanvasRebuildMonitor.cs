/// <summary>Logs which parts cause layout updates, for developers.</summary>
public class CanvasRebuildMonitor : SceneBehaviour
{
    protected override void OnLateUpdate()
    {
        foreach (var part in LayoutRebuilder.Pending)
            if (part.Exists())
                Log.Info($"{part.Name}引起{part.GetComponentInParent<Canvas>(includeInactive: true).OrNull()?.Name}网格重建");
    }
}
