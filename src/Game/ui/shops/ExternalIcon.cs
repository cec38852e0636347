using Engine.Pictures;
using Engine.Web;
using Engine.Widgets;

namespace Torvane;

/// <summary>A picture that lies at an address of the web. Until it has come, or if it doesn't, the place shows what it did.</summary>
internal static class ExternalIcon
{
    public static void Show(RawImage? image, string? address)
    {
        if (image is null)
            return;
        var hasAddress = !string.IsNullOrEmpty(address);
        image.GameObject.SetActive(hasAddress);
        if (hasAddress)
            Load(image, address!).Forget();
    }

    private static async Task Load(RawImage image, string address)
    {
        var answer = await WebRequest.Get(address);
        if (!answer.IsError && image.Exists() && PictureFile.Read(answer.Bytes) is { } texture)
            image.Texture = texture;
    }
}
