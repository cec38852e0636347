/*
 * Builds and drives the node graph that animates one character. Setup fetches the states shared by
 * characters of the same model and OnNodeCreated connects the layers; both must have run before
 * PrepareFrame. Each frame, PrepareForNewState picks a state for the body and the left hand and
 * adds its clip as a new input, and UpdateState fades that in and drops the old ones once it is
 * full. Carrying, actions and blocking have weights of their own. PlayJump only leaves a mark that
 * a later frame takes up.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Chooses what a character plays, from how it moves and what it holds, on four layers: the whole body, the left hand,
/// one action at a time, and the shield that stops a blow.
/// </summary>
public partial class AnimationPlayableBehaviour : AnimationBehaviour
{
    public const int BASE_LAYER = 0;
    public const int LEFT_HAND_WIELDING_LAYER = 1;
    public const int ACTION_LAYER = 2;

    /// <summary>Plays where there is nothing to play.</summary>
    public static readonly AnimationClip EmptyClip = Definition.Make<AnimationClip>("Empty");

    /// <summary>Lets every bone through.</summary>
    public static readonly BoneMask EmptyMask = Definition.Make<BoneMask>("Empty");

    private const float FastestSpeed = 30;
    private const float SlowestPace = 0.5f;
    private const float FastestPace = 1.8f;

    // The models hold them. Those that stand in a scene get new ids each time that it opens.
    private static readonly Dictionary<int, WeakReference<CacheData>> s_caches = [];
    /// <summary>
    /// Number of entries at which dead ones are swept out. It grows with what is left, so a sweep
    /// isn't repeated for every new model.
    /// </summary>
    private static int mostCaches = 64;

    private readonly StateUpdateData _baseStateUpdateData = new();
    private readonly StateUpdateData _leftHandWieldingStateUpdateData = new();
    private float _moveAnimationSpeedMultiplier = 1;
    private Vector3 _lastPosition;
    private float _groundSpeed;

    public LayerMixerNode LayerMixer { get; private set; } = null!;

    private ClipNode? _soundingState;
    private ClipNode? _unheardState;

    public MixerNode BaseLayerMixer { get; private set; } = null!;

    public MixerNode LeftHandWieldingLayerMixer { get; private set; } = null!;

    public PlayableCharacterModel CharacterModel { get; private set; } = null!;

    public CacheData Cache { get; private set; } = null!;

    public bool IsFreeze { get; set; }

    /// <summary>The states that the layers play.</summary>
    public string PlayingStateId => _baseStateUpdateData.playingStateId;

    public string LeftHandPlayingStateId => _leftHandWieldingStateUpdateData.playingStateId;

    internal static void ClearCaches() => s_caches.Clear();

    public void Setup(PlayableCharacterModel characterModel)
    {
        CharacterModel = characterModel;
        if (!s_caches.TryGetValue(characterModel.Id, out var held) || !held.TryGetTarget(out var cache))
        {
            ForgetUnused();
            s_caches[characterModel.Id] = new(cache = new CacheData(characterModel));
        }
        Cache = cache;
        SetEquipWeapons(null, null, null);
    }

    private static void ForgetUnused()
    {
        if (s_caches.Count < mostCaches)
            return;
        foreach (var (id, held) in s_caches)
        {
            // Dictionary lets entries be removed while it is enumerated.
            if (!held.TryGetTarget(out _))
                s_caches.Remove(id);
        }
        mostCaches = Math.Max(64, s_caches.Count * 2);
    }

    public override void OnNodeCreated(ScriptNode node)
    {
        LayerMixer = new LayerMixerNode(4);
        BaseLayerMixer = new MixerNode();
        LeftHandWieldingLayerMixer = new MixerNode();
        node.SetInputCount(1);
        node.Connect(0, LayerMixer);
        // The body's clips pass through _stance, so carrying lies over them but under the left
        // hand, actions and the block.
        _stance.Connect(0, BaseLayerMixer);
        LayerMixer.Connect(BASE_LAYER, _stance);
        LayerMixer.Connect(LEFT_HAND_WIELDING_LAYER, LeftHandWieldingLayerMixer, 0);
    }

    /// <summary>The right hand's weapon shapes the whole body's states, that of the left or a shield only the left arm's.</summary>
    public void SetEquipWeapons(IWeaponItem? rightHand, IWeaponItem? leftHand, IShieldItem? leftHandShield)
    {
        // Hold reads this id, so it is set first. A type without a record gives "" and thereby the
        // common states.
        _baseStateUpdateData.WeaponTypeId = Find(Cache.WeaponTypeIds, rightHand?.WeaponType ?? CharacterModel.heldWeaponType);
        Hold(Carry, Cache.CarryStates);
        Hold(Rest, Cache.RestStates);
        _leftHandWieldingStateUpdateData.WeaponTypeId =
            (leftHandShield is not null || CharacterModel.holdsShield) && Cache.LeftHandWeaponTypeIds.Contains(SHILED_WEAPON_TYPE_ID)
                ? SHILED_WEAPON_TYPE_ID
                : Find(Cache.LeftHandWeaponTypeIds, leftHand?.WeaponType);

        static string Find(HashSet<string> known, WeaponType? type) => type is not null && known.Contains(type.Id) ? type.Id : "";
    }

    /// <summary>
    /// The jump waits while frozen or while an earlier change still fades, and each layer takes up
    /// its own mark.
    /// </summary>
    public void PlayJump() =>
        _baseStateUpdateData.PlayingJumpState = _leftHandWieldingStateUpdateData.PlayingJumpState = PlayingJumpState.Starting;

    public override void PrepareFrame(ScriptNode node, float seconds)
    {
        var multiplier = CharacterModel.MoveAnimationSpeedMultiplier;
        // ForcePlay makes both layers compute speed and transition anew; the clip itself runs on
        // if it stays the same.
        if (!IsAlmost(multiplier, _moveAnimationSpeedMultiplier))
        {
            _moveAnimationSpeedMultiplier = multiplier;
            _baseStateUpdateData.ForcePlay = _leftHandWieldingStateUpdateData.ForcePlay = true;
        }
        // Kept for the whole frame, so that both layers and the fades of the stance agree.
        _isResting = IsResting;
        if (!IsFreeze)
        {
            PrepareForNewState(BaseLayerMixer, BASE_LAYER, Cache.BaseStates, _baseStateUpdateData);
            PrepareForNewState(
                LeftHandWieldingLayerMixer, LEFT_HAND_WIELDING_LAYER, Cache.LeftHandWieldingStates, _leftHandWieldingStateUpdateData);
        }
        // Comes before UpdateState, whose pace depends on it. Zero seconds would divide by zero.
        if (_baseStateUpdateData.isMoving && seconds > 0)
            MeasureGroundSpeed(seconds);
        UpdateState(BaseLayerMixer, _baseStateUpdateData, seconds, false);
        if (CharacterModel.stateSounds.Length > 0 && BaseLayerMixer.InputCount > 0)
            SoundState((ClipNode)BaseLayerMixer.GetInput(_baseStateUpdateData.inputPort)!);
        // Comes before the left hand's UpdateState, which reads the weight of Rest.
        UpdateCarrying(seconds);
        UpdateState(LeftHandWieldingLayerMixer, _leftHandWieldingStateUpdateData, seconds, true);
        if (_playingActionState != PlayingActionState.None)
            UpdateAction(seconds);
        UpdateBlock(seconds);
    }

    private void SoundState(ClipNode playing)
    {
        // Whoever appears comes down on the ground without having jumped.
        if (Time.UnscaledNow - CharacterModel.SwitchedTime < 1 && !playing.Clip.Loops)
            _unheardState = playing;
        // Nodes are compared, not clips, so this one stays silent even after that second has
        // passed.
        if (playing == _unheardState)
            return;
        foreach (var sound in CharacterModel.stateSounds)
        {
            if (sound.clip != playing.Clip || sound.player is not { } player)
                continue;
            // A new node counts as entering, even with the same clip as before.
            if (_soundingState != playing)
                player.OnStateEnter();
            player.OnStateUpdate(CharacterModel.Transform, (float)(playing.Time / playing.Clip.Length));
        }
        _soundingState = playing;
    }

    private void PrepareForNewState<TState>(MixerNode mixer, int layer, Dictionary<string, TState> stateInfos, StateUpdateData data)
        where TState : struct, IStateInfo
    {
        if (stateInfos.Count == 0)
            return;
        // One change ends before the next begins, but death doesn't wait.
        if (mixer.InputCount > 0 && mixer.GetWeight(data.inputPort) < 1 && !CharacterModel.IsDead)
            return;
        data.See(CharacterModel.MovementState, CharacterModel.ExtraMovementState, CharacterModel.IsDead, IsAiming, _isResting);
        if (!data.HasChanges && !data.ForcePlay && data.PlayingJumpState != PlayingJumpState.Starting)
            return;
        data.HasChanges = false;
        var id = GetPlayingStateId(data.WeaponTypeId, stateInfos, data);
        if (!stateInfos.TryGetValue(id, out var state))
        {
            // Falls back to the weapon's idle, then the common one. The left hand may have
            // neither, and then nothing new is connected.
            id = FindId(stateInfos, data.WeaponTypeId, "", CLIP_IDLE) ?? CLIP_IDLE;
            if (!stateInfos.TryGetValue(id, out state))
            {
                data.playElapsed = 0;
                return;
            }
        }
        if (id == data.playingStateId && !data.ForcePlay)
            return;
        data.playingStateId = id;
        data.ForcePlay = false;
        var clip = state.GetClip();
        // The same clip under another id plays on without a new node; only mask, speed and times
        // are renewed.
        if (clip != data.previousClip)
        {
            // The new clip goes to the last port and starts at 0 to fade in, except the first,
            // which has nothing to fade from.
            var port = mixer.InputCount;
            mixer.SetInputCount(port + 1);
            mixer.Connect(port, new ClipNode(clip), port == 0 ? 1 : 0);
            data.inputPort = port;
            data.playElapsed = 0;
        }
        LayerMixer.SetMask(layer, state.GetAvatarMask() ?? EmptyMask);
        LayerMixer.SetAdditive(layer, state.IsAdditive());
        // Who was slowed, or held by his own blow, falls as fast as anybody.
        data.clipSpeed = state.GetSpeed(_moveAnimationSpeedMultiplier > 0 && !CharacterModel.IsDead ? _moveAnimationSpeedMultiplier : 1);
        var transition = state.GetTransitionDuration();
        // A faster clip also fades faster: 0.2 seconds at speed 2 become 0.1. A transition of 0
        // means the model's own.
        data.transitionDuration = (transition > 0 ? transition : CharacterModel.transitionDuration) / data.clipSpeed;
        data.clipLength = state.GetClipLength(1);
        data.previousClip = clip;
    }

    private void UpdateState(MixerNode mixer, StateUpdateData data, float seconds, bool isLeftHand)
    {
        if (mixer.InputCount == 0)
            return;
        var playing = (ClipNode)mixer.GetInput(data.inputPort)!;
        // Moving clips with a Speed follow the ground; others keep the state's speed. Freezing
        // stops the clip, though weights go on fading.
        playing.Speed = IsFreeze ? 0 : data.isMoving && playing.Clip.Speed > 0 ? GetPace(playing.Clip) : data.clipSpeed;
        bool isChanged;
        // Who comes into sight dead has been lying there.
        if (CharacterModel is { IsDead: true, HasLived: false })
        {
            // The end of the clip at full weight shows the body lying, without the fall.
            playing.Time = playing.Clip.Length;
            for (var i = 0; i < mixer.InputCount; i++)
                mixer.SetWeight(i, i == data.inputPort ? 1 : 0);
            isChanged = true;
            if (isLeftHand)
                LayerMixer.SetWeight(LEFT_HAND_WIELDING_LAYER, 0);
        }
        else
        {
            // What the new clip gains, each old one loses, down to 0. After 0.1 of 0.4 seconds,
            // weights 0 and 1 become 0.25 and 0.75.
            var change = ShareOf(seconds, data.transitionDuration);
            var weight = mixer.GetWeight(data.inputPort) + change;
            isChanged = weight > 1;
            for (var i = 0; i < mixer.InputCount; i++)
                mixer.SetWeight(i, i == data.inputPort ? Math.Min(weight, 1) : Math.Max(mixer.GetWeight(i) - change, 0));
            data.playElapsed += seconds;
            // Jumps and landings end by time. HasChanges lets the next PrepareForNewState choose
            // again although the movement is the same.
            if (data.playElapsed >= data.clipLength && (data.PlayingLandedState || data.PlayingJumpState == PlayingJumpState.Playing))
            {
                data.HasChanges = true;
                data.PlayingLandedState = false;
                if (data.PlayingJumpState == PlayingJumpState.Playing)
                    data.PlayingJumpState = PlayingJumpState.None;
            }
            if (isLeftHand)
                LayerMixer.SetWeight(LEFT_HAND_WIELDING_LAYER, CharacterModel.IsDead
                    ? Math.Max(LayerMixer.GetWeight(LEFT_HAND_WIELDING_LAYER) - change, 0) // it falls with him
                    : FindLeftArmsShare(data.WeaponTypeId));
        }
        if (mixer.InputCount < 2 || !isChanged)
            return;
        // The playing clip is the last input, so all before it can go, even two if death cut into
        // a change.
        for (var i = 0; i < mixer.InputCount - 1; i++)
            mixer.GetInput(i)?.Destroy();
        mixer.SetInputCount(1);
        mixer.Connect(0, playing);
        data.inputPort = 0;
    }

    /// <summary>
    /// How far the left hand's clips cover the arm. Without a rest clip they yield as Rest grows:
    /// at a weight of 0.3, 0.7 remains.
    /// </summary>
    private float FindLeftArmsShare(string weaponTypeId)
    {
        if (weaponTypeId.Length == 0)
            return 0;
        return FindId(Cache.LeftHandWieldingStates, weaponTypeId, "", CLIP_REST) is null ? 1 - _stance.GetWeight(Rest) : 1;
    }

    // Feet don't slide if the clip runs as fast as the ground passes below them.
    private void MeasureGroundSpeed(float seconds)
    {
        var position = CharacterModel.Transform.Position;
        var way = position - _lastPosition;
        _lastPosition = position;
        var speed = MathF.Sqrt(way.X * way.X + way.Z * way.Z) / seconds;
        // At 60 frames a second each takes in a fifth of the difference, which smooths jerks; from
        // a twelfth of a second on, all of it.
        if (speed < FastestSpeed) // else it was put elsewhere
            _groundSpeed += (speed - _groundSpeed) * Math.Min(1, seconds * 12);
    }

    /// <summary>
    /// For a clip Speed of 2 and a scale of 1.5, ground speed 4.5 gives pace 1.5. The limits keep
    /// the clip from crawling or racing. The caller makes sure that Speed is above 0.
    /// </summary>
    private float GetPace(AnimationClip clip) =>
        Math.Clamp(_groundSpeed / (clip.Speed * CharacterModel.Transform.Scale.Y), SlowestPace, FastestPace);

    /// <summary>
    /// Without a duration the change is infinite, so one frame completes it: Min and Max cut the
    /// weights to 1 and 0.
    /// </summary>
    private static float ShareOf(float seconds, float duration) => duration > 0 ? seconds / duration : float.PositiveInfinity;

    /// <summary>
    /// The tolerance grows with the values. Its tiny floor lets 0 equal 0, which the strict
    /// comparison would otherwise refuse.
    /// </summary>
    private static bool IsAlmost(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);
}
