/// <summary>Freezes the hangar's camera into a background picture.</summary>
public class HangarRenderTexture : UIRenderTexture;
