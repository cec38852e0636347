using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Behaviour and state of one object. Override the hooks that you need; the base's version runs only if you call it.
/// </summary>
public abstract partial class Component : EngineObject
{
    public GameObject GameObject { get; internal set; } = null!;

    public Transform Transform => GameObject.Transform;

    public override string Name
    {
        get => GameObject?.Name ?? "";
        set => GameObject.Name = value;
    }

    /// <summary>Runs inside the call that instantiates, adds or first activates, also if switched off.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Runs once, before the first frame in which the component is active.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    internal void CallPhysicsStep() => OnPhysicsStep();

    internal void CallFrame() => OnFrame();

    internal void CallLateFrame() => OnLateFrame();

    public T Add<T>() where T : Component, new() => GameObject.Add<T>();

    public T? Get<T>() where T : class => GameObject.Get<T>();

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class => GameObject.TryGet(out found);

    public T GetOrAdd<T>() where T : Component, new() => GameObject.GetOrAdd<T>();

    public T? GetInParent<T>(bool includeInactive = false) where T : class => GameObject.GetInParent<T>(includeInactive);

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => GameObject.GetInChildren<T>(includeInactive);
}
