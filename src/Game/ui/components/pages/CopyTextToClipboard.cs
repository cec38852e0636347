/*
 * Puts the source's text on the clipboard, or an empty one without a source.
 */
using Engine.Devices;
using Torvane;

namespace UtilsComponents;

public partial class CopyTextToClipboard : Component
{
    public TextWrapper? source;

    public void CopyToClipboard() => Clipboard.Text = source?.text ?? "";
}
