namespace Brevant;

/// <summary>Something has happened that the studio counts.</summary>
public sealed class EventReport
{
    public string name = "";
}
