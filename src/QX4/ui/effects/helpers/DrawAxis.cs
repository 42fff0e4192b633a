/// <summary>Shows its object's axes in editors.</summary>
public class DrawAxis : SceneBehaviour
{
    [Stored] public float lenght = 100;

    /// <summary>
    /// The lines are added anew in each late update, so they follow the object as it moves or
    /// turns.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (!Host.IsEditor) return;
        var origin = Transform.Position;
        // Red points right, blue forward and green up.
        DebugLines.Add(origin, origin + Transform.Right * lenght, Color.Red);
        DebugLines.Add(origin, origin + Transform.Forward * lenght, Color.Blue);
        DebugLines.Add(origin, origin + Transform.Up * lenght, Color.Green);
    }
}
