namespace ZarnGUI;

/// <summary>The states that a model can request from a <see cref="CurveBinding{T}"/>.</summary>
public enum CurveStatus
{
    /// <summary>Switches to the widget's original value.</summary>
    Normal = 0,

    /// <summary>Animates to the active value.</summary>
    Active = 1,

    /// <summary>Animates to the inactive value.</summary>
    Deactive = 2,

    /// <summary>Switches to the active value.</summary>
    Nor_Act = 3,

    /// <summary>Switches to the inactive value.</summary>
    Nor_Deact = 4,

    /// <summary>Changes nothing.</summary>
    Nor_Normal = 5,
}
