namespace UIBinding;

/// <inheritdoc/>
public class VistaLoopItemWrapperExtend : LoopItemWrapperExtend;
