/*
 * Takes a component through its hooks: created, started and destroyed at most once, enabled and
 * disabled as its activity changes. RefreshEnabled compares the state it should have with
 * IsRunning and acts on a difference; StartNow then runs the start hook and joins the frame calls.
 * Each flag is set before its hook runs, so a nested call sees the new state. What a hook throws
 * is logged and doesn't reach the caller.
 */
namespace Engine;

public abstract partial class Component
{
    private bool isSwitchedOn = true;
    private bool isCreated;
    private bool isStarted;
    private bool isFinished;

    /// <summary>The component's own switch.</summary>
    public bool IsEnabled
    {
        get => isSwitchedOn;
        set
        {
            isSwitchedOn = value;
            // GameObject is null until the component is attached, so a constructor may set the
            // switch; it counts once the component wakes.
            if (GameObject is not null)
                RefreshEnabled();
        }
    }

    /// <summary>Between its enabled and its disabled hook.</summary>
    public bool IsRunning { get; private set; }

    internal FrameSlots slots;

    internal void Create()
    {
        if (isCreated || IsDestroyed)
            return;
        isCreated = true;
        try
        {
            OnCreated();
        }
        catch (Exception error)
        {
            Report(error, nameof(OnCreated));
        }
    }

    internal void RefreshEnabled()
    {
        var run = isCreated && isSwitchedOn && !IsDestroyed && GameObject.ActiveInHierarchy;
        // A destroyed component gets its OnDisabled from RunLastHooks, not here.
        if (run == IsRunning || IsDestroyed)
            return;
        if (!run)
        {
            SwitchOff();
            return;
        }
        IsRunning = true;
        try
        {
            OnEnabled();
        }
        catch (Exception error)
        {
            Report(error, nameof(OnEnabled));
        }
        // OnEnabled may have switched off or destroyed the component, which then must not be
        // listed for frames.
        if (!IsRunning || IsDestroyed)
            return;
        if (isStarted)
            FrameHooks.Join(this);
        else
            FrameHooks.StartLater(this);
    }

    internal void SwitchOff()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        FrameHooks.Leave(this);
        try
        {
            OnDisabled();
        }
        catch (Exception error)
        {
            Report(error, nameof(OnDisabled));
        }
    }

    internal void StartNow()
    {
        // If it was switched off before its start, isStarted stays false and the next
        // RefreshEnabled queues it again.
        if (isStarted || !IsRunning || IsDestroyed)
            return;
        isStarted = true;
        try
        {
            OnStarted();
        }
        catch (Exception error)
        {
            Report(error, nameof(OnStarted));
        }
        if (IsRunning && !IsDestroyed)
            FrameHooks.Join(this);
    }

    /// <summary>Takes this component off its object; the object stays. Its last hooks run at the end of the frame.</summary>
    public void Remove()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        Destruction.AtEndOfFrame(this);
    }

    public void RemoveNow()
    {
        MarkDestroyed();
        RunLastHooks();
    }

    /// <summary>
    /// Leaves IsRunning alone, so that SwitchOff still runs OnDisabled later.
    /// </summary>
    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        FrameHooks.Leave(this);
        StopRoutines();
    }

    internal void RunLastHooks()
    {
        SwitchOff();
        Finish();
        GameObject.Detach(this);
    }

    internal void Finish()
    {
        if (isFinished)
            return;
        isFinished = true;
        // What never woke had no OnCreated and gets no OnDestroyed.
        if (!isCreated)
            return;
        try
        {
            OnDestroyed();
        }
        catch (Exception error)
        {
            Report(error, nameof(OnDestroyed));
        }
    }

    internal void Report(Exception error, string hook) => Log.Error(error, $"{Name}: {GetType().Name}.{hook} failed");
}
