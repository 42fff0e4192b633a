/*
 * Draws lines and simple widgets that have to be asked for again in each frame. The Lines
 * component keeps the values between frames: OnGui changes the size and the number of lines, and
 * OnUpdate draws with them.
 */
namespace Gallery.Drawing;

public sealed class DebugLinesScene : GalleryScene
{
    public override string Title => "Lines and widgets for developers, asked for in each frame";

    public override void Build()
    {
        Host.IsDevelopmentBuild = true;
        AddCamera(new Vector3(0, 3, -12), Vector3.Zero).ClearMode = ClearMode.Color;
        new WorldObject("Lines").AddComponent<Lines>();
    }

    sealed class Lines : SceneBehaviour
    {
        /// <summary>
        /// Kept as text, so that the field can hold input that is not a number yet.
        /// </summary>
        string size = "2";
        int lines = 10;
        Vector3 runner = new(5, 0, 0);

        protected override void OnUpdate()
        {
            // Text that does not parse counts as 2, and the sine then moves the radius between 1
            // and 3.
            var reach = (float.TryParse(size, out var wanted) ? wanted : 2) + MathF.Sin(Time.Now);
            DebugLines.AddSphere(Vector3.Zero, reach, Color.Yellow);
            DebugLines.AddSphere(new Vector3(20, 0, 60), 10, Color.Cyan);
            for (var x = -lines; x <= lines; x++) DebugLines.Add(new Vector3(x, -3, -5), new Vector3(x, -3, 100), Color.Green);

            // What circles the ball leaves a trail of two seconds.
            var before = runner;
            // A full circle takes about 6.3 s, so the trail covers nearly a third of it.
            runner = new Vector3(MathF.Cos(Time.Now), 0, MathF.Sin(Time.Now)) * 5;
            DebugLines.Add(before, runner, Color.Red, seconds: 2);
        }

        protected override void OnGui()
        {
            DebugGui.Label($"<b>{2 * lines + 1}</b> lines on the ground");
            if (DebugGui.Button("More")) lines++;
            // The button is called before the count is tested, so it is still drawn at 0, where
            // one line remains.
            if (DebugGui.Button("Fewer") && lines > 0) lines--;
            size = DebugGui.TextField("Size of the ball", size);
        }
    }
}
