/*
 * Sorts components into three hook lists by what their classes override. Join takes the order
 * numbers from PlanFor, which uses reflection once for a class and keeps the result in plans. In a
 * step of MainLoop the waiting starts run first, then the physics steps that are due, the frame
 * hooks and the late ones. The lists are static and nothing here locks, so calls belong on the
 * main thread.
 */
using System.Reflection;

namespace Engine;

/// <summary>Who is called each frame. Only classes that override a hook are in its list.</summary>
internal static class FrameHooks
{
    private static readonly Dictionary<Type, Plan> plans = [];
    private static readonly List<Component> unstarted = [];
    private static readonly HookList<CallPhysicsStep> physicsSteps = new();
    private static readonly HookList<CallFrame> frames = new();
    private static readonly HookList<CallLateFrame> lateFrames = new();

    public static void StartLater(Component component) => unstarted.Add(component);

    public static void Join(Component component)
    {
        var plan = PlanFor(component.GetType());
        if (plan.PhysicsStep is { } physicsStep)
            physicsSteps.Add(component, physicsStep);
        if (plan.Frame is { } frame)
            frames.Add(component, frame);
        if (plan.LateFrame is { } lateFrame)
            lateFrames.Add(component, lateFrame);
    }

    /// <summary>
    /// Needs no plan: where the component never joined, its slot is 0 and Remove returns at once.
    /// </summary>
    public static void Leave(Component component)
    {
        physicsSteps.Remove(component);
        frames.Remove(component);
        lateFrames.Remove(component);
    }

    public static void RunStarts()
    {
        // Starting one component may bring more.
        for (var i = 0; i < unstarted.Count; i++)
            unstarted[i].StartNow();
        unstarted.Clear();
    }

    public static void RunPhysicsSteps() => physicsSteps.Run();

    public static void RunFrames() => frames.Run();

    public static void RunLateFrames() => lateFrames.Run();

    /// <summary>
    /// The plans stay, since what a class overrides doesn't change with the world.
    /// </summary>
    public static void Reset()
    {
        unstarted.Clear();
        physicsSteps.Clear();
        frames.Clear();
        lateFrames.Clear();
    }

    private static Plan PlanFor(Type type)
    {
        if (plans.TryGetValue(type, out var plan))
            return plan;
        var order = type.GetCustomAttribute<HookOrderAttribute>() ?? new HookOrderAttribute();
        plan = new Plan(
            Overrides(type, "OnPhysicsStep") ? order.PhysicsStep : null,
            Overrides(type, "OnFrame") ? order.Frame : null,
            Overrides(type, "OnLateFrame") ? order.LateFrame : null
        );
        plans.Add(type, plan);
        return plan;
    }

    /// <summary>
    /// The lookup finds the most derived version, so Component declares it only if no class below
    /// overrides it. The name must match a method without parameters, or the result is null and
    /// this throws.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType
        != typeof(Component);

    /// <summary>
    /// Null means not overridden; 0 can't, as it is a valid order.
    /// </summary>
    private sealed record Plan(int? PhysicsStep, int? Frame, int? LateFrame);
}

internal struct CallPhysicsStep : IHookCall
{
    public static string Name => "OnPhysicsStep";

    public static void Call(Component component) => component.CallPhysicsStep();

    public static ref int Slot(Component component) => ref component.slots.PhysicsStep;
}

internal struct CallFrame : IHookCall
{
    public static string Name => "OnFrame";

    public static void Call(Component component) => component.CallFrame();

    public static ref int Slot(Component component) => ref component.slots.Frame;
}

internal struct CallLateFrame : IHookCall
{
    public static string Name => "OnLateFrame";

    public static void Call(Component component) => component.CallLateFrame();

    public static ref int Slot(Component component) => ref component.slots.LateFrame;
}
