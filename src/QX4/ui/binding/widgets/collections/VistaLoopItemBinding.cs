namespace UIBinding;

/// <summary>Shows a long list with the <see cref="VistaLoopItemWrapper"/> on its object.</summary>
public class VistaLoopItemBinding : LoopItemCollectionBinding;
