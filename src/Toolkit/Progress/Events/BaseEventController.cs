namespace Toolkit;

/// <summary>Runs one event at a time.</summary>
public class BaseEventController
{
    protected Dictionary<uint, BaseEvent> eventDict = [];

    /// <summary>Started last.</summary>
    protected BaseEvent? currentEvent;

    /// <summary>Ends at the first id that comes twice.</summary>
    public virtual void InitEvent(BaseEvent[] newEvent)
    {
        eventDict = [];
        foreach (var item in newEvent)
        {
            if (!eventDict.TryAdd(item.EventId, item))
                return;
        }
    }

    public virtual bool TryStartEvent(uint eventId)
    {
        if (!eventDict.TryGetValue(eventId, out var found))
            return false;
        currentEvent = found;
        found.OnEventStart();
        return true;
    }

    public virtual void EventSendAction(object? action) { }

    public virtual void EventGetResponse(object? response) => currentEvent?.OnEventReceiveResponse(response);
}
