namespace Engine.Devices;

/// <summary>The system's clipboard if there is a window, else text that only this process sees.</summary>
public static class Clipboard
{
    private static string text = "";

    public static Func<string>? Read { get; set; }

    public static Action<string>? Write { get; set; }

    public static string Text
    {
        get => Read is null ? text : Read();
        set
        {
            text = value;
            Write?.Invoke(value);
        }
    }
}
