using Brevant;

namespace Toolkit;

/// <summary>Shows an event.</summary>
public class BaseEventView : BaseDialog
{
    protected BaseEvent? baseEvent;
    protected CALLBACK? OnEnterCallBack;
    protected CALLBACK? OnEndCallBack;
    protected CALLBACK? OnCloseCallBack;

    public virtual void Init(BaseEvent baseEvent)
    {
        this.baseEvent = baseEvent;
        OnEnter();
    }

    public virtual void OnEnter() => OnEnterCallBack?.Invoke();

    public virtual void OnProcess() { }

    public virtual void OnEnd() => OnEndCallBack?.Invoke();

    public override void OnClose()
    {
        base.OnClose();
        OnCloseCallBack?.Invoke();
    }
}
