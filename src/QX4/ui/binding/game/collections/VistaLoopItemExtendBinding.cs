namespace UIBinding;

/// <inheritdoc/>
public class VistaLoopItemExtendBinding : LoopItemCollectionExtendBinding;
