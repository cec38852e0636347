/*
 * Shows one emoji and passes clicks on to a callback, which may be set before or after the text.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

public partial class EmojiButton : Component
{
    public TextWrapper textEmoji = null!;
    public Button button = null!;

    [RunTime] private Action? callbackOnClick;

    public void SetTextEmoji(string text)
    {
        // Each call adds a listener, so ChatEmoji calls this once for a button.
        button.onClick.Add(() => callbackOnClick?.Invoke());
        textEmoji.text = text;
    }

    public void SetCallbackOnClick(Action? callback) => callbackOnClick = callback;
}
