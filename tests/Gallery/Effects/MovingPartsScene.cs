/*
 * Shows a fighter that stands still in the air while Swing moves its control surfaces. Swing picks
 * the parts by name once at the start and from then on sets their local angles from a shared sine.
 */
namespace Gallery.Effects;

/// <summary>Flaps, rudders, tailplanes and air brakes of a fighter swing about their hinges.</summary>
public sealed class MovingPartsScene : EffectScene
{
    public override string Title => "Moving parts";

    public override float SecondsToPicture => 1.5f;

    public override void Build()
    {
        var camera = AddCamera(new Vector3(-13, 909, -19), new Vector3(0, 900, 0));
        (camera.Far, camera.FieldOfView) = (30000, 50);
        var plane = AddPlane("Monolith", new Vector3(0, 900, 0), new Vector3(0, 0, 0), power: 0.65f);
        // AddPlane has just hidden this part; here it is to be seen.
        plane.Transform.Find("LZ")!.WorldObject.SetActive(true);
        plane.AddComponent<Swing>();
    }

    sealed class Swing : SceneBehaviour
    {
        readonly List<(Transform Part, Vector3 Turn)> parts = [];

        protected override void OnStart()
        {
            foreach (var renderer in WorldObject.GetComponentsInChildren<MeshRenderer>())
                if (TurnOf(renderer.Name) is { } turn)
                    parts.Add((renderer.Transform, turn));
        }

        protected override void OnUpdate()
        {
            // One swing takes about 6 s, with the first full deflection after a quarter of it, 1.5
            // s.
            var share = MathF.Sin(Time.Now * 1.05f);
            // Only the spoilers' 58° exceeds 50: they open to one side and never swing through the
            // wing. Angles are set, not added, so a part passes through zero local rotation.
            foreach (var (part, turn) in parts) part.LocalEuler = turn * (turn.X > 50 ? MathF.Abs(share) : share);
        }

        /// <summary>
        /// The first match counts, so a name with both "_Spoiler" and "_Wing" is a spoiler. Parts
        /// without a match stay still.
        /// </summary>
        static Vector3? TurnOf(string name) => name switch
        {
            _ when name.Contains("_Spoiler") => new Vector3(58, 0, 0),
            _ when name.Contains("_TailV") => new Vector3(0, 20, 0),
            _ when name.Contains("_TailH") => new Vector3(14, 0, 0),
            _ when name.Contains("_Wing") => new Vector3(-28, 0, 0),
            _ => null,
        };
    }
}
