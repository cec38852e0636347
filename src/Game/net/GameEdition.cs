using Engine.Net;

namespace Torvane;

/// <summary>Who doesn't fit isn't let in, and reads which side has to be updated.</summary>
public static class GameEdition
{
    public static Edition Own => Edition.Of(typeof(GameEdition).Assembly);

    public static byte[] Explain(Edition theirs)
    {
        var writer = new NetWriter();
        writer.WritePackedUShort((ushort)Compare(theirs.Version, Own.Version));
        return writer.ToArray();
    }

    // The first versions don't tell which they are, and know only the last of these texts.
    private static UITextKeys Compare(string theirs, string own) =>
        Version.TryParse(theirs, out var guest) && Version.TryParse(own, out var host) && guest != host
            ? guest < host ? UITextKeys.UI_ERROR_VERSION_IS_OLDER : UITextKeys.UI_ERROR_SERVER_VERSION_IS_OLDER
            : UITextKeys.UI_ERROR_INVALID_SERVER_HASH;
}
