/// <summary>Replaces the hangar camera's view with a still picture.</summary>
public class HangarRenderTexture : UIRenderTexture;
