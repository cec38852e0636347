namespace Torvane;

/// <summary>A map of an event: what players are to do here, and until when.</summary>
public interface ITimedMap
{
    /// <summary>Key of a text.</summary>
    string Goal { get; }

    /// <summary>By the event clock.</summary>
    DateTime FindEnd(DateTime now);
}
