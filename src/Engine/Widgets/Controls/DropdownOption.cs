/*
 * Holds one option's text and optional picture; Dropdown reads both when it shows them.
 */
using Engine.Pictures;

namespace Engine.Widgets;

public sealed class DropdownOption
{
    public string text = "";
    public Sprite? image;

    public DropdownOption() { }

    public DropdownOption(string text, Sprite? image = null) => (this.text, this.image) = (text, image);
}
