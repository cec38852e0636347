/*
 * Shows one of several texts and raises its onEnter event; Next, Previous and creation go through
 * SetIndex, which ignores numbers out of range.
 */
using Torvane;

namespace UtilsComponents;

/// <summary>Texts to leaf through.</summary>
public partial class SimpleNextPreviousTextManager : Component
{
    public TextWrapper? textComponent;
    public Settings[] settings = [];
    public int index;

    public void SetIndex(int newIndex)
    {
        if (newIndex < 0 || newIndex >= settings.Length)
            return;
        index = newIndex;
        textComponent?.text = settings[index].text;
        settings[index].onEnter.Invoke();
    }

    /// <summary>
    /// At the last text this enters it again and raises onEnter once more. Without settings it asks
    /// for -1, which is refused.
    /// </summary>
    public void Next() => SetIndex(Math.Min(index + 1, settings.Length - 1));

    public void Previous() => SetIndex(Math.Max(index - 1, 0));

    protected override void OnCreated() => SetIndex(index);

    public partial class Settings
    {
        public string text = "";
        public AuthoredEvent onEnter = new();
    }
}
