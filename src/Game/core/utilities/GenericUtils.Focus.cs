using Engine.Widgets;

namespace Torvane;

public static partial class GenericUtils
{
    /// <summary>Somebody is typing; keys belong to the text.</summary>
    public static bool IsFocusInputField() => Focus.IsTyping;
}
