namespace UIBinding;

/// <summary>Shows a long list with the <see cref="LoopItemWrapperExtend"/> on its object.</summary>
public abstract class LoopItemCollectionExtendBinding : LoopItemCollectionBinding;
