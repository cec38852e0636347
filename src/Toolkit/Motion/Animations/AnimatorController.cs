namespace Toolkit;

/// <summary>Sets a whole number of an animator, which knows what to play at it.</summary>
public class AnimatorController : BaseAnimationController
{
    protected Dictionary<uint, AnimationStateData> animationDict = [];

    private AnimationStateData Main => animationDict[0];

    public void Init(Animator animator, string stateName, CALLBACK? onInitComplete)
    {
        Init();
        playAnimation = PlayAnimation;
        animationDict = new() { [0] = new() { StateHashName = TextHash.Of(stateName), Animator = animator } };
        onInitComplete?.Invoke();
    }

    public void AddStateKey(uint stateKey, string stateName, StateManager<uint> stateManager, Animator animator)
    {
        if (animationDict.TryGetValue(stateKey, out var known))
        {
            Log.Error($"Already have key at index: {stateKey} as {known.StateHashName}");
            return;
        }
        animationDict.Add(stateKey, new() { StateHashName = TextHash.Of(stateName), Animator = animator });
        stateDict.Add(stateKey, stateManager);
    }

    /// <summary>States must be bound before they are entered.</summary>
    public void BindAnimation(uint stateKey, uint animationState, int value)
    {
        if (!TryFind(stateKey, out var data))
            return;
        data.StateDefineDict ??= [];
        data.StateDefineDict[animationState] = value;
        animationDict[stateKey] = data;
    }

    public override void PlayAnimation(uint stateKey, uint animationState, bool isLoop)
    {
        if (!TryFind(stateKey, out var data))
            return;
        if (data.StateDefineDict is null)
            Log.Error($"Key {stateKey} has no defined states. Please call AddStateKey() first!");
        else if (data.StateDefineDict.TryGetValue(animationState, out var value))
            data.Animator.SetInteger(data.StateHashName, value);
        else
            Log.Error($"StateDefineDict key {animationState} not found");
    }

    public override void PlayAnimation(uint animationState, bool isLoop) => PlayAnimation(0, animationState, isLoop);

    public override void PlayAnimation(string stateName, int layer) => Main.Animator.Play(stateName, layer);

    public override void PlayAnimationCrossFade(string stateName, int layer, float transitionDuration) =>
        Main.Animator.CrossFade(stateName, layer, transitionDuration);

    public override void SetAnimtorLayer(int layer, float weight) => Main.Animator.SetLayerWeight(layer, weight);

    /// <summary>Those that go on and on count as completed after their first round.</summary>
    public override bool IsAnimationCompleted(uint animationState) =>
        IsPlaying(animationState) && !Main.Animator.IsInTransition(0) && Main.Animator.GetNormalizedTime(0) >= 1;

    public override bool TryGetDuration(uint animationState, out float duration)
    {
        var isPlaying = IsPlaying(animationState);
        duration = isPlaying ? Main.Animator.GetLength(0) : 0;
        return isPlaying;
    }

    public Task WaitUntilAnimationFinish(int layer) => Main.Animator.WaitUntilAnimationFinish(layer);

    private bool IsPlaying(uint animationState) =>
        Main.StateDefineDict is { } values
        && values.TryGetValue(animationState, out var value)
        && Main.Animator.GetInteger(Main.StateHashName) == value;

    private bool TryFind(uint stateKey, out AnimationStateData data)
    {
        if (animationDict.TryGetValue(stateKey, out data))
            return true;
        Log.Error($"Key {stateKey} not found. Please call AddStateKey() first!");
        return false;
    }

    public struct AnimationStateData
    {
        public int StateHashName;
        public Animator Animator;

        /// <summary>Which value plays which animation.</summary>
        public Dictionary<uint, int>? StateDefineDict;
    }
}
