/*
 * Makes a button under container for each code in emojiCode and reports the code of a pressed one
 * to a single callback.
 */
namespace Brevant;

public partial class ChatEmoji : Component
{
    public List<string> emojiCode = [];
    public EmojiButton emojiButtonPerfab = null!;
    public Transform container = null!;

    [RunTime] private Action<string>? callbackOnClick;

    public void Init() => SpawnEmoji();

    public void SpawnEmoji()
    {
        foreach (var code in emojiCode)
        {
            var made = emojiButtonPerfab.Copy(container.GameObject);
            made.GameObject.SetActive(true);
            made.SetTextEmoji(code);
            // The callback is read at the click, so it may be set after the buttons are made, as
            // ChatPopup does.
            made.SetCallbackOnClick(() => callbackOnClick?.Invoke(code));
        }
    }

    public void SetCallbackOnClick(Action<string>? callback) => callbackOnClick = callback;
}
