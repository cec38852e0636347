namespace Engine.Widgets;

/// <summary>The widgets' part of a frame.</summary>
internal static class WidgetFrame
{
    /// <summary>Before all frame hooks.</summary>
    public static void TakeInput()
    {
        PadPointer.Run();
        Pointers.Run();
        KeyTakers.Run();
        Fades.Run();
    }

    /// <summary>After all hooks, before drawing. Without a window nobody looks, and hits refresh on their own.</summary>
    public static void Refresh()
    {
        HighAsContent.FitOpened();
        if (MainLoop.HasWindow)
            Canvases.Refresh();
        else
            Canvases.Settle();
    }

    public static void Reset()
    {
        Canvases.Reset();
        LayoutQueue.Reset();
        HighAsContent.Reset();
        Pointers.Reset();
        PadPointer.Reset();
        Focus.Reset();
        KeyTakers.Reset();
        Fades.Reset();
        Selectable.Reset();
        InputField.Reset();
    }
}
