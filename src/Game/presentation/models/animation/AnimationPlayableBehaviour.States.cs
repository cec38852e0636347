/*
 * Turns movement, death, jumps and aiming into the id of a state. PrepareForNewState calls
 * GetPlayingStateId for the body and again for the left hand, each with its own StateUpdateData,
 * in which a jump or landing is remembered until UpdateState ends it. FindId joins weapon type,
 * direction and state and looks the text up, so a missing clip can give way to a more general one.
 */
namespace Torvane;

// Which state fits how the character moves.
public partial class AnimationPlayableBehaviour
{
    public const string DIR_FORWARD = "Forward";
    public const string DIR_BACKWARD = "Backward";
    public const string DIR_LEFT = "Left";
    public const string DIR_RIGHT = "Right";
    public const string CLIP_IDLE = "__Idle";
    public const string CLIP_REST = "__Rest";
    public const string CLIP_AIM_IDLE = "__AimIdle";
    public const string MOVE_TYPE_SPRINT = "__Sprint";
    public const string MOVE_TYPE_WALK = "__Walk";
    public const string CLIP_CROUCH_IDLE = "__CrouchIdle";
    public const string MOVE_TYPE_CROUCH = "__CrouchMove";
    public const string CLIP_CRAWL_IDLE = "__CrawlIdle";
    public const string MOVE_TYPE_CRAWL = "__CrawlMove";
    public const string CLIP_SWIM_IDLE = "__SwimIdle";
    public const string MOVE_TYPE_SWIM = "__SwimMove";
    public const string CLIP_JUMP = "__Jump";
    public const string CLIP_FALL = "__Fall";
    public const string CLIP_LANDED = "__Landed";
    public const string CLIP_HURT = "__Hurt";
    public const string CLIP_DEAD = "__Dead";
    public const string SHILED_WEAPON_TYPE_ID = "<SHIELD>";

    private const MovementState AnyDirection = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;

    // By the four flags of directions, which are the lowest.
    private static readonly string[] directions = [.. Enumerable.Range(0, 16).Select(flags => DirectionOf((MovementState)flags))];

    /// <summary>
    /// Shared by all instances and overwritten by each FindId, so lookups mustn't run on two
    /// threads at once.
    /// </summary>
    private static char[] idBuffer = new char[128];

    /// <summary>
    /// The first case that fits wins: death, a new jump, a running jump, falling, landing, then
    /// moving or standing. The id returned may be missing from stateInfos; the caller then tries
    /// idle.
    /// </summary>
    private string GetPlayingStateId<TState>(string weaponTypeId, Dictionary<string, TState> stateInfos, StateUpdateData data)
        where TState : struct, IStateInfo
    {
        var movement = CharacterModel.MovementState;
        if (CharacterModel.IsDead)
        {
            data.PlayingJumpState = PlayingJumpState.None;
            return Own(CLIP_DEAD);
        }
        if (data.PlayingJumpState == PlayingJumpState.Starting)
        {
            data.PlayingJumpState = PlayingJumpState.Playing;
            data.IsPreviouslyGrounded = data.PlayingLandedState = false;
            data.ForcePlay = true;
            data.previousClip = null; // a second jump begins anew
            return Own(CLIP_JUMP);
        }
        var isInWater = movement.Has(MovementState.IsUnderWater);
        var isGrounded = movement.Has(MovementState.IsGrounded);
        // The jump plays to its end even if the feet touch the ground before; UpdateState sets
        // None once the clip's length has passed.
        if (data.PlayingJumpState == PlayingJumpState.Playing)
            return data.playingStateId;
        if (!isInWater && !isGrounded)
        {
            data.IsPreviouslyGrounded = data.PlayingLandedState = false;
            return Own(CLIP_FALL);
        }
        if (data.PlayingLandedState)
            return data.playingStateId;
        if (isGrounded && !data.IsPreviouslyGrounded)
        {
            // Set even without a landing clip, or this branch would be taken again at the next
            // choice.
            data.IsPreviouslyGrounded = true;
            if (Own(CLIP_LANDED) is var landed && stateInfos.ContainsKey(landed))
            {
                data.PlayingLandedState = true;
                return landed;
            }
        }

        // With a multiplier of 0 a standing state plays, whatever direction is asked.
        data.isMoving = (movement & AnyDirection) != 0 && _moveAnimationSpeedMultiplier > 0;
        if (_isResting && FindId(stateInfos, weaponTypeId, "", CLIP_REST) is { } atEase)
            return atEase;
        // Without a rest clip among its states, the body plays the unarmed idle, and the Rest
        // layer of _stance shapes what lies above it.
        if (_isResting)
            weaponTypeId = "";
        var direction = data.isMoving ? directions[(int)(movement & AnyDirection)] : "";
        var state = GetMoveType(isInWater, data.isMoving);
        // Sprinting ahead to the left with "Sword" tries "SwordForwardLeft__Sprint",
        // "ForwardLeft__Sprint", "SwordForwardLeft", then "ForwardLeft". Standing ends in "",
        // which isn't a state, so the caller takes idle.
        return FindId(stateInfos, weaponTypeId, direction, state)
            ?? FindId(stateInfos, "", direction, state)
            ?? FindId(stateInfos, weaponTypeId, direction, "")
            ?? direction;

        string Own(string id) => FindId(stateInfos, weaponTypeId, "", id) ?? id;
    }

    // Whoever it is: everybody takes up their weapons while the player here aims.
    private static bool IsAiming => BasePlayerCharacterController.Singleton is { IsShoulderViewEnabled: true };

    private string GetMoveType(bool isInWater, bool isMoving)
    {
        // Water comes first, so who crouches or sprints there still swims.
        if (isInWater)
            return isMoving ? MOVE_TYPE_SWIM : CLIP_SWIM_IDLE;
        return CharacterModel.ExtraMovementState switch
        {
            ExtraMovementState.IsSprinting => isMoving ? MOVE_TYPE_SPRINT : CLIP_IDLE,
            ExtraMovementState.IsWalking => isMoving ? MOVE_TYPE_WALK : CLIP_IDLE,
            ExtraMovementState.IsCrouching => isMoving ? MOVE_TYPE_CROUCH : CLIP_CROUCH_IDLE,
            ExtraMovementState.IsCrawling => isMoving ? MOVE_TYPE_CRAWL : CLIP_CRAWL_IDLE,
            _ when isMoving => "",
            _ => IsAiming ? CLIP_AIM_IDLE : CLIP_IDLE,
        };
    }

    // Ids are put together each frame, so this makes no new texts.
    private static string? FindId<TState>(Dictionary<string, TState> stateInfos, string weaponTypeId, string direction, string state)
    {
        var length = weaponTypeId.Length + direction.Length + state.Length;
        if (length > idBuffer.Length)
            idBuffer = new char[length * 2];
        weaponTypeId.CopyTo(idBuffer);
        direction.CopyTo(idBuffer.AsSpan(weaponTypeId.Length));
        state.CopyTo(idBuffer.AsSpan(weaponTypeId.Length + direction.Length));
        // The dictionary's own key comes back, not a new string; null means that there is no such
        // state.
        return stateInfos.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(idBuffer.AsSpan(0, length), out var id, out _) ? id : null;
    }

    /// <summary>
    /// Forward wins over Backward and Left over Right, so all four flags together give
    /// "ForwardLeft", and none gives "".
    /// </summary>
    private static string DirectionOf(MovementState movement) =>
        (movement.Has(MovementState.Forward) ? DIR_FORWARD : movement.HasFlag(MovementState.Backward) ? DIR_BACKWARD : "")
        + (movement.Has(MovementState.Left) ? DIR_LEFT : movement.HasFlag(MovementState.Right) ? DIR_RIGHT : "");
}
