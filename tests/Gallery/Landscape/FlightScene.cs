namespace Gallery.Landscape;

/// <summary>A flight through the landscape at the speed of a jet: nothing may shimmer, jump or tear.</summary>
public abstract class FlightScene(string title, Vector3 start, float heading, float clearance) : LandscapeScene(title, start, heading, pitch: 3)
{
    public override void Build()
    {
        base.Build();
        Camera.Main!.WorldObject.AddComponent<Flight>().Clearance = clearance;
    }

    /// <summary>Flies straight ahead, no lower above ground than allowed, and looks over the next hill in time.</summary>
    sealed class Flight : SceneBehaviour
    {
        const float Speed = 250;

        public float Clearance;
        float climb;

        protected override void OnUpdate()
        {
            var forward = Vector3.Normalize(Transform.Forward with { Y = 0 });
            var place = Transform.Position + forward * (Speed * Time.Delta);
            var needed = 0f;
            for (var seconds = 0f; seconds < 5; seconds += 0.5f)
            {
                var ahead = place + forward * (Speed * seconds);
                needed = MathF.Max(needed, OrrinEngine.Landscape.Current!.SurfaceAt(ahead.X, ahead.Z) + Clearance - seconds * 60);
            }

            place.Y = Mathx.SmoothDamp(place.Y, needed, ref climb, 0.8f, Time.Delta);
            Transform.Position = place;
        }
    }
}
