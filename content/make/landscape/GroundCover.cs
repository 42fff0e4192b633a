/*
 * Works out colour, relief, canopy and rock for one spot of ground. Cover starts with meadow, then
 * passes the same Surface by reference through fields, trees, rock, snow and beach, so a later
 * layer can hide an earlier one. Town and airfield come last and are skipped below a height of
 * 2.5. GroundPainter lights the relief and keeps canopy minus rock in alpha, where Forest looks
 * for trees.
 */
using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Decides what covers each spot: meadow, woods, fields, rock, snow, beach, town or airfield.</summary>
sealed class GroundCover(LandscapeSettings settings, TownPlan town, AirfieldPlan airfield)
{
    static readonly Vector3 seaFloor = new(0.35f, 0.33f, 0.22f);

    readonly int seed = settings.Seed * 1000 + 100;
    readonly FarmFields fields = new(settings.Seed * 1000);

    public Surface Cover(in Spot spot)
    {
        if (spot.Height < -6) return new Surface { Color = seaFloor };

        var ground = Meadow(spot);
        var wood = Wood(spot);
        // Step runs downwards where its first number is the larger. With Patch and Region at 0, a
        // slope up to 0.12 gives full farmland and 0.17 none; height opens it from 5 to 9 and
        // closes it from 330 to 420.
        var farmed = Step(0.17f, 0.12f, spot.Slope + 0.02f * spot.Patch) * Step(5, 9, spot.Height)
            * Step(420, 330, spot.Height + 80 * spot.Region);
        // The share that Grow returns joins by maximum, so it can add trees but not thin a wood.
        if (farmed > 0) wood = MathF.Max(wood, fields.Grow(spot, farmed, ref ground));
        if (wood > 0) Plant(spot, wood, ref ground);
        Rock(spot, ref ground);
        Snow(spot, ref ground);
        Beach(spot, ref ground);
        if (spot.Height < 2.5f) return ground;

        town.Paint(spot, ref ground);
        airfield.Paint(spot, ref ground);
        return ground;
    }

    /// <summary>Greener in hollows, dry on crests and heights.</summary>
    static Surface Meadow(in Spot spot)
    {
        var dry = 0.45f + spot.Region * 1.3f + spot.Patch * 0.6f + (spot.Openness - 1) * 1.1f + spot.Height / 2200;
        return new Surface
        {
            Color = Vector3.Lerp(new(0.095f, 0.150f, 0.040f), new(0.235f, 0.205f, 0.085f), Math.Clamp(dry, 0, 1)),
            Relief = spot.Grain * 0.5f,
        };
    }

    float Wood(in Spot spot)
    {
        var wood = Layers(spot.X / 1250 + 3.3f, spot.Z / 1250, seed + 31, 6)
            + 0.20f * (1 - spot.Openness)
            + 0.12f * Step(0.1f, 0.4f, spot.Slope)
            - 0.30f * Step(0.55f, 0.8f, spot.Slope)
            - 0.10f * Step(500, 900, spot.Height)
            - 0.60f * Step(850, 1000, spot.Height + 220 * spot.Patch);
        // The narrow band turns smooth noise into woods with clear edges, which Grain frays. At
        // heights of 7 or less the second factor leaves none.
        return Step(0.035f, 0.065f, wood + 0.05f * spot.Grain) * Step(7, 12, spot.Height);
    }

    void Plant(in Spot spot, float wood, ref Surface ground)
    {
        var crowns = Soft(spot.X / 8.5f, spot.Z / 8.5f, seed + 41) + 0.6f * Soft(spot.X / 15, spot.Z / 15, seed + 42);
        var light = Math.Clamp(0.4f + spot.Patch * 0.9f + spot.Region + crowns * 0.35f, 0, 1);
        ground.Color = Vector3.Lerp(ground.Color, Vector3.Lerp(new(0.030f, 0.058f, 0.018f), new(0.078f, 0.098f, 0.028f), light), wood);
        ground.Relief = float.Lerp(ground.Relief, 9 + 3.2f * crowns, wood);
        ground.Canopy = MathF.Max(ground.Canopy, wood);
    }

    void Rock(in Spot spot, ref Surface ground)
    {
        var steep = spot.Slope + 0.16f * spot.Patch + 0.10f * spot.Grain + 0.10f * Step(700, 1400, spot.Height);
        var share = Step(0.50f, 0.68f, steep);
        if (share <= 0) return;
        var strata = MathF.Sin(spot.Height * 0.16f + spot.Patch * 5 + spot.Region * 9) * 0.5f + 0.5f;
        var light = Math.Clamp(strata * 0.55f + 0.25f + spot.Grain * 0.7f, 0, 1);
        // Blended before Cover runs and stored after it, so the mix starts from the relief of the
        // layers below, whatever Cover does to the surface.
        var relief = float.Lerp(ground.Relief, 7 * Crests(spot.X / 60, spot.Z / 60, seed + 51, 4) + strata * 1.5f, share);
        ground.Cover(Vector3.Lerp(new(0.130f, 0.112f, 0.097f), new(0.262f, 0.230f, 0.194f), light), share);
        (ground.Relief, ground.Rock) = (relief, share);
    }

    void Snow(in Spot spot, ref Surface ground)
    {
        // Hollows hold snow lower down: an Openness of 0.5 counts like 130 more height.
        var cold = spot.Height + 260 * spot.Patch + 120 * spot.Region + (1 - spot.Openness) * 260;
        var share = Step(settings.SnowHeight, settings.SnowHeight + 170, cold) * Step(1.05f, 0.7f, spot.Slope);
        if (share <= 0) return;
        ground.Color = Vector3.Lerp(ground.Color, new(0.74f, 0.78f, 0.84f), share);
        ground.Canopy *= 1 - share;
        ground.Rock *= 1 - 0.6f * share;
    }

    static void Beach(in Spot spot, ref Surface ground)
    {
        // With Patch and Grain at 0, level ground is all sand up to a height of 4.5, half sand at
        // 6 and free of it from 7.5.
        var share = Step(7.5f, 4.5f, spot.Height + 2.2f * spot.Patch + spot.Grain) * Step(0.42f, 0.26f, spot.Slope);
        var wet = new Vector3(0.33f, 0.27f, 0.17f);
        if (share > 0) ground.Cover(Vector3.Lerp(wet, new(0.60f, 0.50f, 0.335f), Step(0.2f, 2.2f, spot.Height)), share);
    }
}
