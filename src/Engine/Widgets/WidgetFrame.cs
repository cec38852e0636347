namespace Engine.Widgets;

/// <summary>The widgets' part of a frame.</summary>
internal static class WidgetFrame
{
    /// <summary>Before all frame hooks.</summary>
    public static void TakeInput()
    {
        PadPointer.Run();
        Pointers.Run();
        // The Enter that ends a text must not press the field again.
        var wasTyping = Focus.IsTyping;
        InputField.TakeKeys();
        Focus.Run(hasKeys: !wasTyping);
        Fades.Run();
    }

    /// <summary>After all hooks, before drawing. Without a window nobody looks, and hits refresh on their own.</summary>
    public static void Refresh()
    {
        if (MainLoop.HasWindow)
            Canvases.Refresh();
        else
            Canvases.Settle();
    }

    public static void Reset()
    {
        Canvases.Reset();
        LayoutQueue.Reset();
        Pointers.Reset();
        PadPointer.Reset();
        Focus.Reset();
        Fades.Reset();
        Selectable.Reset();
        InputField.Reset();
    }
}
