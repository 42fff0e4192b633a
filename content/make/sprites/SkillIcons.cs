/*
 * Composes icons for pilot skills from a few shared silhouettes, which are scaled, moved, joined
 * and cut. All lists the pictures; Icon names one after its skill id and shifts its shape from
 * around the origin to the middle of the picture. A change to a silhouette shows in all icons that
 * use it.
 */
using static SpriteMaker.Shapes;

namespace SpriteMaker;

/// <summary>An icon for each row of the pilot skill table. Shapes lie within 22 units of the origin.</summary>
static class SkillIcons
{
    /// <summary>
    /// The points give the right half, from the nose at (0, 15) to the tail at (0, -13); Mirrored
    /// supplies the left.
    /// </summary>
    static readonly Shape jet = Mirrored(0, new(0, 15), new(2.5f, 8), new(3, 3), new(14, -5), new(14, -8), new(3, -5), new(2.5f, -10), new(6, -13), new(6, -15), new(0, -13));
    static readonly Shape rocket = Mirrored(0, new(0, 19), new(4, 12), new(4, -8), new(9, -14), new(9, -18), new(0, -15));
    static readonly Shape shield = Mirrored(0, new(0, 20), new(16, 14), new(16, 0), new(11, -12), new(0, -20));
    static readonly Shape bolt = Polygon(new(5, 20), new(-11, -3), new(-1, -3), new(-5, -20), new(11, 4), new(1, 4));
    /// <summary>
    /// The corner (-16, 0) is 8 across and 6 down from the centre (-8, 6), so exactly 10 away, on
    /// the circle's edge. The outline therefore runs on without a step.
    /// </summary>
    static readonly Shape heart = Circle(new(-8, 6), 10).Or(Circle(new(8, 6), 10)).Or(Polygon(new(-16, 0), new(0, 6), new(16, 0), new(0, -18)));
    static readonly Shape flare = Mirrored(0, new(0, 10), new(2.2f, 2.2f), new(10, 0), new(2.2f, -2.2f), new(0, -10));
    static readonly Shape chevron = Line(new(-11, -4), new(0, 4), 4).Or(Line(new(0, 4), new(11, -4), 4));
    static readonly Shape sight = Circle(default, 18).Rim(3).Or(Line(new(0, 12), new(0, 20), 3).Or(Line(new(12, 0), new(20, 0), 3)).Quartered());

    /// <summary>
    /// The wedge opens the ring from about 4 to 62 degrees, and the arrow head sits at the upper
    /// end of that gap.
    /// </summary>
    static readonly Shape loop = Circle(default, 20).Rim(3.5f).Without(Polygon(new(0, 0), new(30, 2), new(16, 30)))
        .Or(Polygon(new(5, 23), new(17, 13), new(3, 11)));

    /// <summary>
    /// Built anew at every access. The order of joins and cuts matters: in 2013 the slot is taken
    /// out after handle and head are one shape. SkillRing bypasses Icon, so it is centred on 32 by
    /// itself.
    /// </summary>
    public static Picture[] All =>
    [
        new("SkillRing", new(64), Circle(new(32), 32).Rim(5)),

        Icon(2001, rocket.Or(Line(new(-13, 12), new(-13, -5), 3)).Or(Line(new(13, 12), new(13, -5), 3))),
        Icon(2002, sight.Or(Circle(default, 4.5f))),
        Icon(2003, rocket.Scaled(0.85f).Moved(new(0, 4)).Or(rocket.Scaled(0.6f).Moved(new(-14, -6))).Or(rocket.Scaled(0.6f).Moved(new(14, -6)))),
        Icon(2004, sight.Or(jet.Scaled(0.65f))),
        Icon(2005, loop.Or(rocket.Scaled(0.62f).Moved(new(0, -2)))),
        Icon(2011, shield.Without(Line(new(0, 10), new(0, 0), 5)).Without(Circle(new(0, -8), 2.8f))),
        Icon(2012, flare.Scaled(1.3f).Moved(new(0, 8)).Or(flare.Moved(new(-12, -9))).Or(flare.Moved(new(12, -9)))),
        Icon(2013, Line(new(-13, -13), new(6, 6), 7).Or(Circle(new(8, 8), 11)).Without(Line(new(9, 9), new(20, 20), 8))),
        Icon(2014, shield.Without(jet.Scaled(0.75f).Moved(new(0, 2)))),
        Icon(2015, heart.Without(Line(new(0, 4), new(0, -6), 4)).Without(Line(new(-5, -1), new(5, -1), 4))),
        Icon(2016, chevron.Moved(new(0, 14)).Or(chevron.Moved(new(0, 4))).Or(flare.Moved(new(0, -11)))),
        Icon(2021, jet.Moved(new(0, 6)).Or(Line(new(-17, -16), new(17, -16), 4))),
        Icon(2022, Box(new(-12, -19), new(12, 16), 3).Or(Box(new(-5, 14), new(5, 20), 1)).Without(bolt.Scaled(0.68f).Moved(new(0, -1)))),
        Icon(2023, loop.Or(bolt.Scaled(0.62f).Moved(new(0, -2)))),
        Icon(2024, jet.Scaled(0.75f).Moved(new(0, 9)).Or(jet.Scaled(0.6f).Moved(new(-12, -9))).Or(jet.Scaled(0.6f).Moved(new(12, -9)))),
        Icon(2025, loop.Or(jet.Scaled(0.72f).Moved(new(0, -1)))),
    ];

    /// <summary>
    /// The arrow head of loop, up to y = 23, ends at 47 of 48.
    /// </summary>
    static Picture Icon(int skillId, Shape shape) => new($"JN_{skillId}", new(48), shape.Moved(new(24)));
}
