using System.Runtime.CompilerServices;
using Engine.Pictures;
using Engine.Web;
using Engine.Widgets;

namespace Torvane;

/// <summary>A picture that lies at an address of the web. Until it has come, or if it doesn't, the place shows what it was laid out with.</summary>
internal static class ExternalIcon
{
    // The row of a place may be given to something else before the picture comes, and after.
    private static readonly ConditionalWeakTable<RawImage, Place> places = [];

    public static void Show(RawImage? image, string? address)
    {
        if (image is null)
            return;
        var hasAddress = !string.IsNullOrEmpty(address);
        image.GameObject.SetActive(hasAddress);
        var place = places.GetValue(image, static image => new Place(image.Texture));
        if (place.Address != address)
            image.Texture = place.Before;
        place.Address = address;
        if (hasAddress)
            Load(image, place, address!).Forget();
    }

    private static async Task Load(RawImage image, Place place, string address)
    {
        var answer = await WebRequest.Get(address);
        if (!answer.IsError && image.Exists() && place.Address == address && PictureFile.Read(answer.Bytes) is { } texture)
            image.Texture = texture;
    }

    private sealed class Place(Texture? before)
    {
        public Texture? Before { get; } = before;

        public string? Address { get; set; }
    }
}
