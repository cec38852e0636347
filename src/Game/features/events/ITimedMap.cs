namespace Torvane;

/// <summary>A map of an event: what players are to do here, and until when.</summary>
public interface ITimedMap
{
    /// <summary>Key of a text.</summary>
    string Goal { get; }

    /// <summary>Key of the event's name on the large sign that says it has opened.</summary>
    string EventName { get; }

    /// <summary>What servers say then: one of their sentences.</summary>
    string Opening { get; }

    /// <summary>By the event clock.</summary>
    DateTime FindEnd(DateTime now);
}
