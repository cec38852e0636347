using System.Reflection;
using Engine.Space;

namespace Toolkit;

/// <summary>
/// Does something when a thing of interest enters its trigger, stays or leaves. One that is badly set up says so and goes.
/// </summary>
public class AreaTrigger : Component, ITriggerListener
{
    private const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public TriggerType type;
    public TriggerBehaviour behaviour;

    /// <summary>Acted on in place of what entered, with <see cref="isOnTarget"/>.</summary>
    public GameObject? target;

    public int interestLayer = -1;
    public string interestTag = "";

    /// <summary>If there are any, only they count.</summary>
    public GameObject[]? interestTargets;

    public bool isOnTarget;
    public bool destroyWhenOutOfArea;

    /// <summary>The state to play, the number to set, or the function to call.</summary>
    public string keyName = "";

    public AuthoredEvent? triggerEvent;
    public int animationState = -1;

    public void OnTriggerEnter(Collider other)
    {
        if (behaviour == TriggerBehaviour.WhenEnter)
            PullTrigger(other);
    }

    public void OnTriggerStay(Collider other)
    {
        if (behaviour == TriggerBehaviour.WhenInTheArea)
            PullTrigger(other);
    }

    public void OnTriggerLeave(Collider other)
    {
        if (!HasInterest(other.GameObject))
            return;
        if (behaviour == TriggerBehaviour.WhenOutOfArea)
            PullTrigger(other);
        if (destroyWhenOutOfArea && (isOnTarget ? target : other.GameObject) is { IsDestroyed: false } leaving)
            leaving.Destroy();
    }

    public void PullTrigger(Collider other)
    {
        if (!IsAmongTargets(other.GameObject) || !HasInterest(other.GameObject))
            return;
        var item = isOnTarget ? target : other.GameObject;
        if (!item.Exists())
            GiveUp("area trigger not found interest object.");
        else
            Act(item);
    }

    /// <summary>An empty list lets nothing through.</summary>
    protected virtual bool IsAmongTargets(GameObject item) => interestTargets?.Contains(item) != false;

    protected virtual GameObject? FindReceiver(GameObject item) => target;

    private bool HasInterest(GameObject item) => item.Layer == interestLayer || interestTag.Length > 0 && item.Tag == interestTag;

    private void Act(GameObject item)
    {
        switch (type)
        {
            case TriggerType.ActiveObject or TriggerType.InActiveObject:
                item.SetActive(type == TriggerType.ActiveObject);
                break;
            case TriggerType.PlayAnimation:
                Animate(item, animator => animator.Play(keyName, 0));
                break;
            case TriggerType.ChangeAnimationState when keyName.Length > 0 && animationState < 0:
                GiveUp("animation state should not less than 0");
                break;
            case TriggerType.ChangeAnimationState:
                Animate(item, animator => animator.SetInteger(TextHash.Of(keyName), animationState));
                break;
            case TriggerType.CallTargetFunction:
                CallFunction(FindReceiver(item));
                break;
            case TriggerType.CallEvent when triggerEvent is null:
                Log.Error($"{Name}: the area trigger has no event");
                break;
            case TriggerType.CallEvent:
                triggerEvent!.Invoke();
                break;
        }
    }

    private void Animate(GameObject item, Action<Animator> change)
    {
        if (keyName.Length == 0)
        {
            GiveUp("animation state name should not be null.");
            return;
        }
        var animators = item.GetAllInChildren<Animator>(includeInactive: true);
        if (animators.Length == 0)
            GiveUp("area trigger not found animator.");
        foreach (var animator in animators)
        {
            if (!animator.GameObject.ActiveInHierarchy)
                animator.GameObject.SetActive(true);
            change(animator);
        }
    }

    private void CallFunction(GameObject? receiver)
    {
        if (keyName.Length == 0)
        {
            Log.Error("function name in 'keyName' should not be null.");
            return;
        }
        if (!receiver.Exists())
            return;
        foreach (var component in receiver.GetAll<Component>())
            component.GetType().GetMethod(keyName, AnyMethod, Type.EmptyTypes)?.Invoke(component, null);
    }

    private void GiveUp(string reason)
    {
        Log.Error(reason);
        Remove();
    }
}
