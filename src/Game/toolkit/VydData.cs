/// <summary>The clock by which events are held.</summary>
public static partial class VydData
{
    public static DateTime TimeNow => Time.EventNow;
}
