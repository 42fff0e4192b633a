using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>Cannon, missiles, decoys, the guns of ships and ground positions, laser.</summary>
static class Weapons
{
    const double ShotsPerSecond = 20, CannonLoudness = -14;

    public static IEnumerable<Clip> Clips() =>
    [
        new("cannon_loop", Kind.Loop, CannonLoudness, 5, "Own cannon while it fires (20 rounds a second); then cannon_tail",
            () => [Cannon()], Anchored: true),
        new("cannon_tail", Kind.Once, double.NaN, 5, "Last round and its echo; start it in the frame in which the loop stops",
            () => [CannonTail()]),
        new("cannon_far_loop", Kind.Loop, -20, 4, "Other planes' cannon", () => [FarCannon()], Anchored: true),
        new("missile_launch", Kind.Once, -12, 5, "Missile drops, lights and flies away from the own plane", () => [MissileLaunch()]),
        new("missile_motor", Kind.Loop, -17, 4, "Missile in flight, carried by the missile", () => [MissileMotor()]),
        new("decoy_release", Kind.Once, -17, 4, "One decoy leaves the plane and burns; several in a row for a salvo", () => [Decoy()]),
        new("gun_ship", Kind.Once, -13, 4, "Ship's gun, one round", () => [BigGun(4600, 1)]),
        new("gun_ground", Kind.Once, -14, 4, "Ground gun, one round", () => [BigGun(4700, 0.45)]),
        new("laser_shot", Kind.Once, -16, 5, "Laser weapon, one pulse", () => [LaserShot()]),
    ];

    /// <summary>One round: the crack of the muzzle wave, hot gas, a blow that the frame passes on, and the working of the breech.</summary>
    static double[] Shot(Random r)
    {
        const double s = 0.22;
        double v = 0.9 + 0.2 * r.NextDouble();
        var gas = new double[Samples(s)];
        var blow = new double[Samples(s)];
        gas.Add(BlastWave(0.0009 * v, 0.00003), 0, 2 * r.NextDouble() - 2);
        gas.Add(White(Samples(0.12), r).Times(Hit(0.0003, 0.055 * v)).LowpassMoving(Glide((0, 17000), (0.012, 9000), (0.05, 3000)))
            .UnitPeak(), 0, 0);
        gas.Add(Noise(Samples(s), r, (140, -10), (280, -1), (600, 0), (1200, -2), (2500, -9)).Times(Hit(0.0008, 0.062)).UnitPeak(), 0.0005,
            0);
        blow.Add(Sine(s, Glide((0, 210 * v), (0.02, 96 * v), (0.1, 66))).Times(Hit(0.001, 0.07)));
        blow.Add(Noise(Samples(s), r, (50, -6), (90, 0), (170, 0), (300, -8)).Times(Hit(0.002, 0.075)).UnitPeak(), 0, -2);
        gas.Add(Struck(0.07, r, 1150 * v, 7, 0.035), 0.011 + 0.002 * r.NextDouble(), -11);
        return Sum(gas.Drive(5), blow.Drive(3).Gain(-5.5));
    }

    /// <summary>Rounds at an even pace, each a little different, as a loop of the given length.</summary>
    static double[] Burst(Random r, int rounds)
    {
        var loop = new double[Samples(rounds / ShotsPerSecond)];
        for (int k = 0; k < rounds; k++)
            loop.AddWrapped(Shot(r), k / ShotsPerSecond + 0.0009 * (r.NextDouble() - 0.5), -1.5 * r.NextDouble());
        return loop;
    }

    static double[] Cannon()
    {
        var dry = Burst(new Random(4100), 60);
        return Bark(dry, dry.Rms()).LoopIn(Space.Outdoors, -19).LoopIn(Space.Cockpit, -13);
    }

    static double[] Bark(double[] dry, double rms) => dry.Map(v => 2.6 * Math.Tanh(v / rms / 2.6));

    static double[] CannonTail()
    {
        // The level must be that of the loop, whose last round this is.
        double rms = Burst(new Random(4100), 60).Rms(), gain = CannonLoudness - Master.Loudness([Cannon()], true);
        var r = new Random(4150);
        const double before = 1.5, s = 2.4;
        var burst = new double[Samples(before + s)];
        for (int k = 0; k <= before * ShotsPerSecond; k++)
            burst.Add(Shot(r), k / ShotsPerSecond);
        burst = Bark(burst, rms);
        // The echo of the whole burst still hangs in the air when the last round falls; it may be a little stronger than in the loop.
        var y = Sum(burst.In(Space.Outdoors, -16, before + s),
            burst.Convolve(Space.Cockpit).Gain(-13)[..Samples(before + s)])[Samples(before)..];
        // The breech runs out, the last case falls.
        y.Add(Struck(0.2, r, 620, 14, 0.09, 1.4), 0.055, -3);
        y.Add(Struck(0.2, r, 840, 14, 0.07, 1.4), 0.112, -8);
        y.Add(Struck(0.25, r, 2300, 8, 0.16), 0.24, -20);
        return y.Gain(gain).Times(EnvDb(s, (0, 0), (1.6, 0), (s, -30)));
    }

    static double[] FarCannon()
    {
        var near = Burst(new Random(4200), 75);
        var air = near.Concat(near).ToArray().Lowpass(2600).Lowpass(4200).Highpass(70)[near.Length..];
        return air.LoopIn(Space.Outdoors, -6);
    }

    static readonly (double, double)[] rocket = [(35, -11), (70, -4), (140, 0), (300, 0), (600, -1), (1200, -2), (2500, -4), (5000, -8),
        (9000, -14), (15000, -25)];

    static double[] Motor(int n, Random r)
    {
        var roar = Noise(n, r, rocket).Times(Wander(n, r, 40, 260).Map(v => 1 + 0.8 * v)).Times(Wander(n, r, 0.5, 5).Map(v => 1 + 0.3 * v))
            .Steepen(5).Unit();
        return roar.Map(v => 3 * Math.Tanh(v / 3));
    }

    static double[] MissileMotor() => Motor(1 << 18, new Random(4400));

    static double[] MissileLaunch()
    {
        var r = new Random(4450);
        const double s = 5, lights = 0.16;
        int n = Samples(s);
        var y = new double[n];
        // Off the rail.
        y.Add(Struck(0.3, r, 210, 9, 0.16), 0, -9);
        y.Add(Struck(0.2, r, 700, 8, 0.06), 0.03, -15);
        y.Add(Sine(0.3, Glide((0, 120), (0.2, 55))).Times(Hit(0.002, 0.2)), 0.002, -7);
        // The motor lights with a bang and tears away; pitch and highs fall as it recedes.
        y.Add(BlastWave(0.004, 0.0001), lights, -1);
        y.Add(Sine(0.6, Glide((0, 125), (0.1, 60), (0.6, 42))).Times(Hit(0.003, 0.45)), lights, -5);
        double fly = s - lights;
        var roar = Motor(1 << 18, r).Speed(Glide((0, 1.15), (0.4, 1.0), (1.5, 0.72), (4, 0.58)), fly)
            .LowpassMoving(Glide((0, 16000), (0.35, 13000), (1.0, 5200), (2.2, 2000), (4.5, 700)))
            .Times(EnvDb(fly, (0, -12), (0.03, 0), (0.3, -1.5), (0.7, -5), (1.5, -13), (3, -25), (4.84, -48)));
        y.Add(roar, lights, -9);
        var hiss = White(n, r).Highpass(2500).Lowpass(11000).Times(EnvDb(s, (0, -60), (0.01, -8), (0.5, -12), (1.2, -30), (2, -60)))
            .Times(Wander(n, r, 20, 200).Map(v => 1 + v));
        y.Add(hiss.Gain(-14), lights);
        return y.Drive(4).In(Space.Outdoors, -13, s);
    }

    static double[] Decoy()
    {
        var r = new Random(4500);
        const double s = 2.0;
        int n = Samples(s);
        var y = new double[n];
        // Cartridge, then the burning charge tumbling away behind the plane.
        y.Add(BlastWave(0.0016, 0.00004), 0, -2);
        y.Add(Sine(0.25, Glide((0, 210), (0.05, 105), (0.2, 75))).Times(Hit(0.001, 0.14)), 0, -4);
        y.Add(White(Samples(0.1), r).Times(Hit(0.0005, 0.06)).Lowpass(5000).UnitPeak(), 0, -6);
        var fizz = Noise(n, r, (300, -14), (800, -5), (2000, 0), (4500, 0), (9000, -5), (15000, -14))
            .Times(Wander(n, r, 15, 160).Map(v => Math.Max(0, 1 + 1.5 * v))).Times(Wander(n, r, 5, 9).Map(v => 1 + 0.8 * v));
        y.Add(fizz.LowpassMoving(Glide((0, 15000), (0.5, 8000), (1.2, 2800), (2, 1300)))
            .Times(EnvDb(s, (0, -30), (0.05, -3), (0.12, 0), (0.5, -6), (1.2, -18), (2, -42))), 0.02, -13);
        return y.Drive(3).In(Space.Outdoors, -14, s);
    }

    static double[] BigGun(int seed, double size)
    {
        var r = new Random(seed);
        double s = 1.6 + 2.2 * size;
        int n = Samples(s);
        var y = new double[n];
        double low = 104 - 46 * size;
        var blast = new double[n];
        var blow = new double[n];
        blast.Add(BlastWave(0.0018 + 0.003 * size, 0.00004), 0, 2);
        blast.Add(White(Samples(1), r).Times(Hit(0.0004, 0.16 + 0.3 * size))
            .LowpassMoving(Glide((0, 17000), (0.04, 8000), (0.3, 2200), (1, 700))).UnitPeak(), 0, 1);
        blast.Add(Noise(n, r, (70, -5), (140, 0), (300, 0), (700, -3), (1500, -6), (4000, -12), (8000, -20))
            .Times(Hit(0.002, 0.35 + 0.55 * size)).UnitPeak(), 0.001, 0);
        blow.Add(Sine(s, Glide((0, low * 2.2), (0.05, low), (0.5, low * 0.7))).Times(Hit(0.002, 0.25 + 0.35 * size)));
        blow.Add(Noise(n, r, (28, -6), (45, 0), (90, 0), (160, -6)).Times(Hit(0.004, 0.35 + 0.5 * size)).UnitPeak(), 0, -1);
        y = Sum(blast.Drive(7), blow.Drive(4).Gain(-5));
        y.Add(Struck(0.5, r, 260 - 90 * size, 9, 0.2), 0.09 + 0.08 * size, -22); // recoil and breech
        return y.In(Space.Outdoors, -11, s);
    }

    static double[] LaserShot()
    {
        var r = new Random(4800);
        const double s = 0.9;
        int n = Samples(s);
        // Three voices fall together, each moved by the one below: a hard spark at first, a hollow tail after it.
        var deep = Sine(s, Glide((0, 980), (0.09, 260), (0.5, 85)));
        var middle = Sine(s, Glide((0, 2900), (0.07, 740), (0.5, 170)), deep.Times(Hit(0.001, 0.5)).Map(v => 2.4 * v))
            .Times(Hit(0.001, 0.42));
        var high = Sine(s, Glide((0, 7600), (0.05, 2300), (0.3, 600)), middle.Map(v => 1.6 * v)).Times(Hit(0.0005, 0.2));
        var spark = White(n, r).Times(Hit(0.0003, 0.07)).HighpassMoving(Glide((0, 1500), (0.1, 4000)));
        var air = White(n, r).BandpassMoving(Glide((0, 4200), (0.25, 700), (0.8, 300)), 1.3).Times(Hit(0.004, 0.5));
        var punch = Sine(s, Glide((0, 150), (0.08, 58))).Times(Hit(0.001, 0.22));
        return Sum(middle.Gain(-3), high.Gain(-10), spark.Gain(-16), air.Gain(-10), punch.Gain(-3)).Drive(5).In(Space.Outdoors, -17, 1.5);
    }
}
