using System.Buffers;
using Engine.Storage;

namespace Engine;

/// <summary>All files that a content server has. It also tells what stands in them, so that assets are found before they're here.</summary>
internal sealed class ContentList
{
    public const string Name = "content.json";

    private const int LongestPath = 200;

    private static readonly SearchValues<char> hashDigits = SearchValues.Create("0123456789abcdef");
    private static readonly SearchValues<char> pathSigns = SearchValues.Create("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-. /");

    /// <summary>The lines of the file with the groups.</summary>
    public string[] Groups = [];

    /// <summary>In the order of their paths.</summary>
    public ListedFile[] Files = [];

    /// <summary>Throws a <see cref="DeliveryException"/> if it isn't a list, or one that asks for more than data in its place.</summary>
    public static ContentList Read(string text)
    {
        if (!Json.TryFromJson<ContentList>(text, out var list) || list.Groups is null || list.Files is null)
            throw new DeliveryException("the list of the content can't be read");
        if (Array.Find(list.Files, file => !IsSound(file)) is { } odd)
            throw new DeliveryException($"the list of the content has a file '{odd?.Path}' that can't belong to it");
        return list;
    }

    private static bool IsSound(ListedFile? file) =>
        file is { Size: >= 0, Path: not null, Hash.Length: 64, Heads: not null, Needs: not null }
        && !file.Hash.AsSpan().ContainsAnyExcept(hashDigits)
        && file.Path.Length <= LongestPath
        && !file.Path.AsSpan().ContainsAnyExcept(pathSigns)
        && !Array.Exists(file.Path.Split('/'), part => part.Length == 0 || part[0] == '.')
        && Catalog.IsContent(file.Path);
}
