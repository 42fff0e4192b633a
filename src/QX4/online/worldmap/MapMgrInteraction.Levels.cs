namespace WorldMap;

// How near the camera is.
public partial class MapMgrInteraction
{
    /// <summary>The camera distance beyond which the map is an overview.</summary>
    public float CriticalDis => camDisLevel[criticalLev];

    /// <summary>The camera distance from which on the camera looks straight down.</summary>
    public float GradientAngleDis => camDisLevel[2];

    /// <summary>The camera distance at which the tilt is largest.</summary>
    public float KeepAngleDis => camDisLevel[0];

    public float MinDis => camDisLevel[0];

    [PublicApi] public float Lev1Dis => camDisLevel[1];

    /// <summary>The share of the distance that the camera moves for each pixel of a pinch.</summary>
    public float Rate => 1 / MaxFitDistance / fixedRate * MathF.Cos(FieldOfView * Mathx.DegToRad / 2);

    public bool IsOverView => Distance > CriticalDis + 1;

    public int MaxFocusLevel => camDisLevel.Length - 1;

    /// <summary>Changes the zoom level when the camera has reached the next one's distance, and notifies listeners.</summary>
    public void CheckOutlineLevel()
    {
        var level = CurrentFocusLevel;
        if (level > 0 && Distance <= camDisLevel[level - 1]) TellLevel(level - 1);
        else if (level < MaxFocusLevel && Distance >= camDisLevel[level + 1]) TellLevel(level + 1);
    }

    /// <summary>The camera's position between the nearest distance (0) and the overview (1).</summary>
    [PublicApi]
    public float GetMapUIScaleRate() => Mathx.InverseLerp(MinDis, CriticalDis, Distance);

    /// <summary>The camera's position between the start of the overview (0) and the distance that shows everything (1).</summary>
    [PublicApi]
    public float GetUIScaleRate() => Mathx.InverseLerp(CriticalDis, MaxFitDistance, Distance);

    /// <summary>The camera's position between the distances of two levels, starting from the given one.</summary>
    public float GetCurrentLevInRangeRate(int lev, int minLev, int maxLev)
    {
        var share = Mathx.InverseLerp(camDisLevel[minLev], camDisLevel[maxLev], Distance);
        return lev == minLev ? share : 1 - share;
    }

    /// <summary>The levels on both sides of a distance.</summary>
    public void GetClampLev(float dis, out int minLev, out int maxLev)
    {
        (minLev, maxLev) = (0, 0);
        for (var i = 0; i < camDisLevel.Length; i++)
        {
            minLev = maxLev;
            if (dis < camDisLevel[i]) break;
            maxLev = i;
        }

        if (maxLev == minLev) maxLev = minLev + 1;
    }

    void TellLevel(int level)
    {
        CurrentFocusLevel = level;
        Tell("MSG_TerritoryLODChange", level);
    }

    /// <summary>How far the camera tilts at a distance, in degrees.</summary>
    float CurCamAngle(float distance) => maxViewAngle * Mathx.InverseLerp(GradientAngleDis, KeepAngleDis, distance);
}
