namespace ZarnGUI;

/// <summary>What a model asks of a <see cref="CurveBinding{T}"/>.</summary>
public enum CurveStatus
{
    /// <summary>Jumps to the value that the element was created with.</summary>
    Normal = 0,

    /// <summary>Animates to the active value.</summary>
    Active = 1,

    /// <summary>Animates to the deactive value.</summary>
    Deactive = 2,

    /// <summary>Jumps to the active value.</summary>
    Nor_Act = 3,

    /// <summary>Jumps to the deactive value.</summary>
    Nor_Deact = 4,

    /// <summary>Changes nothing.</summary>
    Nor_Normal = 5,
}
