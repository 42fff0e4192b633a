namespace WorldMap;

// How near the camera is.
public partial class MapMgrInteraction
{
    /// <summary>0 for the computed <see cref="Rate"/>.</summary>
    float _rate;

    /// <summary>Beyond it the map is an overview.</summary>
    public float CriticalDis => camDisLevel[criticalLev];

    /// <summary>From here on the camera doesn't tilt.</summary>
    public float GradientAngleDis => camDisLevel[2];

    /// <summary>Here it tilts most.</summary>
    public float KeepAngleDis => camDisLevel[0];

    public float MinDis => camDisLevel[0];

    public float Lev1Dis => camDisLevel[1];

    /// <summary>The share of its distance that the camera moves for each pixel of a pinch.</summary>
    public float Rate => _rate != 0 ? _rate : 1 / MaxFitDistance / _fixedRate * MathF.Cos(FieldOfView * Mathx.DegToRad / 2);

    public bool IsOverView => Distance > CriticalDis + 1;

    public int MaxFocusLevel => camDisLevel.Length - 1;

    /// <summary>Goes one level up or down when the camera has come to its distance, and tells.</summary>
    public void CheckOutlineLevel()
    {
        var level = CurrentFocusLevel;
        if (level > 0 && Distance <= camDisLevel[level - 1]) TellLevel(level - 1);
        else if (level < MaxFocusLevel && Distance >= camDisLevel[level + 1]) TellLevel(level + 1);
    }

    /// <summary>From 0 next to the map to 1 where the overview begins.</summary>
    public float GetMapUIScaleRate() => Mathx.InverseLerp(MinDis, CriticalDis, Distance);

    /// <summary>From 0 where the overview begins to 1 where everything is seen.</summary>
    public float GetUIScaleRate() => Mathx.InverseLerp(CriticalDis, MaxFitDistance, Distance);

    /// <summary>How far the camera is from a level to the other one of two.</summary>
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
