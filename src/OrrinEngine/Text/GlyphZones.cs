namespace OrrinEngine;

/// <summary>Heights at which most letters of a font end. Small text looks sharp when these fall on whole pixels.</summary>
/// <param name="Descender">Below the baseline, so negative.</param>
readonly record struct GlyphZones(float SmallLetters, float Capitals, float Ascender, float Descender)
{
    const float Overshoot = 0.022f; // round letters reach a little beyond flat ones

    /// <summary>Aligns a height to whole pixels (hinting). Heights are shares of the font size.</summary>
    public float Fit(float y, float pixels)
    {
        if (SmallLetters == 0 || Capitals == 0) return y;
        var small = Round(SmallLetters);
        var capital = Round(Capitals);
        var ascender = Round(Ascender);
        var descender = Round(Descender);
        if (y is <= 0 and > -Overshoot) return 0;
        if (y < 0) return y + (descender - Descender) * Math.Min(1, y / Descender);
        if (y < SmallLetters) return y * small / SmallLetters;
        if (y < SmallLetters + Overshoot) return small;
        if (y < Capitals) return small + (y - SmallLetters) * (capital - small) / (Capitals - SmallLetters);
        if (y < Capitals + Overshoot) return capital;
        if (Ascender <= Capitals + Overshoot) return y + capital - Capitals;
        if (y < Ascender) return capital + (y - Capitals) * (ascender - capital) / (Ascender - Capitals);
        return y < Ascender + Overshoot ? ascender : y + ascender - Ascender;

        float Round(float height) => MathF.Round(height * pixels) / pixels;
    }
}
