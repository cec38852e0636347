namespace Torvane;

/// <summary>What the character's own doings are worth a word.</summary>
public partial class BrevantCharacterController
{
    private readonly List<(string Text, Func<bool> IsTrue)> _told = [];

    private static void Tell(string text) => ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [text]);

    /// <summary>The line goes as soon as it's wrong: in a fight nobody needs to read that he might get into one.</summary>
    private void TellWhile(Func<bool> isTrue, string text)
    {
        _told.Add((text, isTrue));
        Tell(text);
    }

    private void TakeBackWhatIsOver()
    {
        for (var i = _told.Count - 1; i >= 0; i--)
        {
            if (_told[i].IsTrue())
                continue;
            ClientGenericActions.TakeBackGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [_told[i].Text]);
            _told.RemoveAt(i);
        }
    }
}
