using System.Text;
using Zarn.Varnel;

namespace Zarn.ZarnID;

// The player's picture.
public partial class ThirdPage
{
    const int MaxPixels = 2048; // of a side

    /// <summary>Downloaded avatars by URL. They are kept until the program ends.</summary>
    public static readonly Dictionary<string, Texture> CachedAvatar = [];

    [Stored] public RawImage AvatarImage;

    /// <summary>Loads and shows the avatar. An earlier one stays visible until then.</summary>
    public void FillAvatar() => LoadAvatar().Forget();

    /// <summary>Downloads a picture, or takes it from <see cref="CachedAvatar"/>. The texture's name is the URL.</summary>
    /// <exception cref="HttpFailureException">It could not be had.</exception>
    /// <exception cref="InvalidDataException">It is no picture, or a huge one.</exception>
    public static async Task<Texture> GetAvatarTexture(string url)
    {
        if (CachedAvatar.TryGetValue(url, out var known)) return known;
        using var request = new HttpRequest(url) { TimeoutSeconds = 30 };
        await request.SendOrThrow();
        return CachedAvatar[url] = Texture2D.Read(request.Data, NameOf(url), MaxPixels);
    }

    async Task LoadAvatar()
    {
        var url = VarnelAccountMgr.Avatar;
        if (string.IsNullOrWhiteSpace(url))
        {
            AvatarImage.WorldObject.SetActive(false);
            return;
        }

        if (AvatarImage.Texture.Exists() && AvatarImage.Texture.Name == NameOf(url)) return;
        var picture = await GetAvatarTexture(url);
        if (!AvatarImage.Exists()) return;
        AvatarImage.Texture = picture;
        AvatarImage.WorldObject.SetActive(true);
    }

    static string NameOf(string url) => Convert.ToBase64String(Encoding.UTF8.GetBytes(url));

    [ResetState]
    static void ResetAvatars() => CachedAvatar.Clear();
}
