namespace Toolkit;

/// <summary>Something that happens in a game, with steps that it fills in.</summary>
public class BaseEvent(BaseEventController eventController, uint eventId)
{
    public uint EventId = eventId;

    public virtual void OnEventStart() { }

    public virtual void OnEventReceiveResponse(object? response) { }

    protected virtual void OnEventProcess() { }

    protected virtual void OnEventSendAction(object? action) => eventController.EventSendAction(action);

    protected virtual void OnEventEnd() { }
}
