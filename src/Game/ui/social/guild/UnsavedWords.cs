using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The button that saves a text is there while it is written, and until it is saved.</summary>
public sealed class UnsavedWords : Component
{
    [Authored] private InputField field = null!;
    [Authored] private TextWrapper saved = null!;
    [Authored] private Button save = null!;

    /// <summary>Paper without a word on it would be the brightest thing there.</summary>
    [Authored] private OtherLook blank = null!;

    protected override void OnFrame()
    {
        save.GameObject.SetActive(field.IsFocused || field.Text != saved.text);
        blank.IsOn = !field.IsFocused && field.Text.Length == 0;
    }
}
