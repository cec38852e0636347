using System.Runtime.CompilerServices;
using Engine.Pictures;
using Engine.Web;
using Engine.Widgets;

namespace Torvane;

/// <summary>A picture that lies at an address of the web. Until it has come, or if it doesn't, the place shows what it did.</summary>
internal static class ExternalIcon
{
    // What each place shows or waits for: its row may have been given to something else before the picture comes.
    private static readonly ConditionalWeakTable<RawImage, string> wanted = [];

    public static void Show(RawImage? image, string? address)
    {
        if (image is null)
            return;
        var hasAddress = !string.IsNullOrEmpty(address);
        image.GameObject.SetActive(hasAddress);
        wanted.AddOrUpdate(image, address ?? "");
        if (hasAddress)
            Load(image, address!).Forget();
    }

    private static async Task Load(RawImage image, string address)
    {
        var answer = await WebRequest.Get(address);
        if (!answer.IsError && image.Exists() && wanted.TryGetValue(image, out var current) && current == address && PictureFile.Read(answer.Bytes) is { } texture)
            image.Texture = texture;
    }
}
