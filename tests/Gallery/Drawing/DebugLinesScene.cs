namespace Gallery.Drawing;

public sealed class DebugLinesScene : GalleryScene
{
    public override string Title => "Lines for developers: equally thin near and far, for one frame each";

    public override void Build()
    {
        Host.IsDevelopmentBuild = true;
        AddCamera(new Vector3(0, 3, -12), Vector3.Zero);
        new WorldObject("Lines").AddComponent<Lines>();
    }

    sealed class Lines : SceneBehaviour
    {
        protected override void OnUpdate()
        {
            var reach = 2 + MathF.Sin(Time.Now);
            DebugLines.AddSphere(Vector3.Zero, reach, Color.Yellow);
            DebugLines.AddSphere(new Vector3(20, 0, 60), 10, Color.Cyan);
            for (var x = -10; x <= 10; x++) DebugLines.Add(new Vector3(x, -3, -5), new Vector3(x, -3, 100), Color.Green);
        }
    }
}
