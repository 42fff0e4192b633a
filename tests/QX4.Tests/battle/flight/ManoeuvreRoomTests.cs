using Zarn;

namespace QX4.Tests;

/// <summary>Pilots over hills and sea, at all speeds and attitudes, who begin a manoeuvre and leave the controls alone until the plane is level again.</summary>
public sealed class ManoeuvreRoomTests
{
    const int Pilots = 300;
    const float Tolerance = 40; // metres by which the look ahead may be too careful, beside a tenth of the height that is lost

    public ManoeuvreRoomTests() => Engine.Reset();

    [Theory]
    [InlineData(AerobaticType.FlipFlop)]
    [InlineData(AerobaticType.Climbout)]
    public void AManoeuvreIsRefusedExactlyWhenItWouldEndInTheGround(AerobaticType manoeuvre)
    {
        var land = new WorldObject("Landscape").AddComponent<Landscape>();
        var random = new RandomSource(1);
        var pilots = Enumerable.Range(0, Pilots).Select(_ => new Pilot(manoeuvre, land, random)).ToArray();
        Engine.Step(0.001);
        foreach (var pilot in pilots) pilot.Begin();
        for (var end = Time.Now + 9; Time.Now < end; Engine.Step(1 / 30.0))
            foreach (var pilot in pilots)
                pilot.Watch();

        Assert.Empty(pilots.Select(pilot => pilot.Complaint).OfType<string>());
        Assert.InRange(pilots.Count(pilot => pilot.IsRefused), Pilots / 20, Pilots / 2);
    }

    sealed class Pilot
    {
        readonly AerobaticType manoeuvre;
        readonly Landscape land;
        readonly TestFlight flight;
        readonly string start;
        readonly float startHeight;
        readonly bool isOnlyWayOut;
        float leastRoom = float.MaxValue;
        float lowest = float.MaxValue;
        bool isLevel;

        public Pilot(AerobaticType manoeuvre, Landscape land, RandomSource random)
        {
            (this.manoeuvre, this.land) = (manoeuvre, land);
            var (x, z) = (random.Range(-4000f, 4000f), random.Range(-4000f, 4000f));
            var (speed, room) = (random.Range(80f, 400f), random.Range(20f, 900f));
            var angles = new Vector3(random.Range(-80f, 80f), random.Range(0f, 360f), random.Chance(0.3f) ? 0 : random.Range(-180f, 180f));
            startHeight = land.SurfaceAt(x, z) + room;
            flight = new TestFlight(speed, random.Range(30f, 60f), new ManualInput(), start: new Vector3(x, startHeight, z));
            flight.Plane.Euler = angles;
            flight.Fly.inputSystem.Reset();
            isOnlyWayOut = manoeuvre == AerobaticType.Climbout && flight.Plane.Up.Y >= 0;
            start = $"{speed:0} m/s, {room:0} m above the ground, {angles}";
        }

        public bool IsRefused { get; private set; }

        public string? Complaint =>
            isOnlyWayOut ? IsRefused ? $"Refused the way out: {start}" : null
            : !IsRefused && leastRoom < 0 ? $"Accepted, and hits the ground: {start}"
            : IsRefused && leastRoom > Tolerance + (startHeight - lowest) / 10 ? $"Refused, and would pass {leastRoom:0} m above the ground: {start}"
            : null;

        public void Begin()
        {
            var manoeuvres = flight.Fly.aeroManager;
            IsRefused = !(manoeuvre == AerobaticType.FlipFlop ? manoeuvres.flipFlop.HasRoom() : manoeuvres.climbout.HasRoom());
            flight.Fly.StartAero((int)manoeuvre);
        }

        /// <summary>What the plane flies into once it is level again is not the manoeuvre's fault.</summary>
        public void Watch()
        {
            isLevel |= !flight.Fly.isAerobatic && flight.Plane.Forward.Y > -0.02f;
            if (isLevel) return;
            var place = flight.Plane.Position;
            lowest = MathF.Min(lowest, place.Y);
            leastRoom = MathF.Min(leastRoom, place.Y - land.SurfaceAt(place.X, place.Z));
        }
    }
}
