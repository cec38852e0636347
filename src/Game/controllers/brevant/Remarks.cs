namespace Torvane;

/// <summary>What the character's own doings are worth a word.</summary>
internal sealed class Remarks
{
    private readonly List<(string Text, Func<bool> IsTrue)> _passing = [];

    /// <summary>The line goes as soon as it's wrong: in a fight nobody needs to read that he might get into one.</summary>
    public void TellWhile(Func<bool> isTrue, string text)
    {
        _passing.Add((text, isTrue));
        ClientGenericActions.Tell(text);
    }

    /// <summary>It stays for as long, too: he does nothing until he has understood it.</summary>
    public void WarnWhile(Func<bool> isTrue, string text)
    {
        _passing.Add((text, isTrue));
        ClientGenericActions.Warn(text);
    }

    public void TakeBackWhatIsOver()
    {
        for (var i = _passing.Count - 1; i >= 0; i--)
        {
            if (_passing[i].IsTrue())
                continue;
            ClientGenericActions.TakeBackGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [_passing[i].Text]);
            _passing.RemoveAt(i);
        }
    }
}
