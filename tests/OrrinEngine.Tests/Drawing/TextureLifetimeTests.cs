using System.Runtime.CompilerServices;

namespace OrrinEngine.Tests;

/// <summary>Scripts and managers know destroyed planes and pages for a while. Their textures must not stay on the GPU for that long.</summary>
public sealed class TextureLifetimeTests
{
    static readonly Dictionary<string, Func<Texture2D, Component>> users = new()
    {
        ["a plane with a coat"] = texture =>
        {
            var plane = new WorldObject("Plane").AddComponent<MeshRenderer>();
            plane.SharedMaterial = new Material { Texture = texture };
            return plane;
        },
        ["a flag with a picture of its own"] = texture =>
        {
            var flag = new WorldObject("Flag").AddComponent<MeshRenderer>();
            flag.Values.SetTexture("_MainTex", texture);
            return flag;
        },
        ["a page with a background"] = texture =>
        {
            var page = new WorldObject("Page").AddComponent<Canvas>();
            new WorldObject("Background", page.Transform).AddComponent<RawImage>().Texture = texture;
            return page;
        },
    };

    public TextureLifetimeTests() => Engine.Reset();

    public static TheoryData<string> Users => [.. users.Keys];

    [Theory]
    [MemberData(nameof(Users))]
    public void ADestroyedObjectThatIsStillKnownKeepsNoTexture(string user)
    {
        var (known, texture) = ShowAndDestroy(users[user]);
        GC.Collect();
        Assert.False(texture.IsAlive);
        GC.KeepAlive(known);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static (WorldObject Known, WeakReference Texture) ShowAndDestroy(Func<Texture2D, Component> show)
    {
        var texture = new Texture2D(600, 1); // too wide for the interface's atlas
        var known = show(texture).WorldObject;
        Engine.Step();
        Engine.DestroyNow(known);
        return (known, new WeakReference(texture));
    }
}
