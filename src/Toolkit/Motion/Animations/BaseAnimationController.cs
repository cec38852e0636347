using static Toolkit.CharacterAnimationState;

namespace Toolkit;

/// <summary>Plays what a character does: entering a state plays its animation. Further keys have states of their own.</summary>
public abstract class BaseAnimationController
{
    /// <summary>Key, animation, and whether it goes on and on.</summary>
    protected Action<uint, uint, bool>? playAnimation;

    protected Dictionary<uint, StateManager<uint>> stateDict = [];

    public abstract void SetAnimtorLayer(int layer, float weight);

    public abstract void PlayAnimation(uint stateKey, uint animationState, bool isLoop);

    public abstract void PlayAnimation(uint animationState, bool isLoop);

    public abstract void PlayAnimation(string stateName, int layer);

    public abstract void PlayAnimationCrossFade(string stateName, int layer, float transitionDuration);

    public abstract bool IsAnimationCompleted(uint animationState);

    public abstract bool TryGetDuration(uint animationState, out float duration);

    /// <summary>Begins at rest, without playing it.</summary>
    public virtual void Init()
    {
        var states = new StateManager<uint>(connectAll: true);
        foreach (var animation in Enum.GetValues<CharacterAnimationState>())
        {
            var isLoop = animation is not (Jump or Landing or StartDash or EndDash or NormalAttack or Die);
            states.AddEnterMessage((uint)animation, () => PlayAnimation((uint)animation, isLoop));
        }
        stateDict = new() { [0] = states };
    }

    /// <summary>Also to the same state, which plays it again.</summary>
    public virtual void ChangeState(uint stateKey, uint stateValue)
    {
        if (stateDict.TryGetValue(stateKey, out var states))
            states.Change(stateValue);
        else
            Log.Error($"stateDict, stateManager {stateKey} not found. Please call AddStateKey() first!");
    }

    public virtual void ChangeState(uint stateValue)
    {
        if (stateDict[0].Current != stateValue)
            stateDict[0].Change(stateValue);
    }
}
