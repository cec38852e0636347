/*
 * Moves a part smoothly between places set for each posture. EntityLateUpdate picks the goal in
 * every frame from the entity's state, and EntityUpdate takes one step towards the goal picked
 * last. Without a target both do nothing.
 */
namespace Torvane;

/// <summary>Glides a part, such as what the camera follows, to where it belongs when the entity crouches, crawls or swims.</summary>
public partial class MovementTransformAdjustment : BaseGameEntityComponent<BaseGameEntity>
{
    public partial struct Settings
    {
        public Vector3 localPosition;
    }

    public Transform? targetTransform;

    /// <summary>Metres a second.</summary>
    public float translateSpeed = 5;
    public Settings standSettings;
    public Settings crouchSettings;
    public Settings crawlSettings;
    public Settings swimSettings;

    private Vector3 _targetPosition;

    public override void EntityUpdate()
    {
        if (targetTransform is null)
            return;
        var way = _targetPosition - targetTransform.LocalPosition;
        var step = translateSpeed * Time.Delta;
        // The last step lands exactly on the goal, so the part can't overshoot, and a way of zero
        // length is never normalised. At speed 5 and a frame of 0.02 s, a step is 0.1.
        targetTransform.LocalPosition = way.Length() <= step ? _targetPosition : targetTransform.LocalPosition + way.Normalized() * step;
    }

    public override void EntityLateUpdate()
    {
        if (targetTransform is null)
            return;
        // Water outranks the gait here.
        Apply(Entity.MovementState.Has(MovementState.IsUnderWater) ? swimSettings : Entity.ExtraMovementState switch
        {
            ExtraMovementState.IsCrawling => crawlSettings,
            ExtraMovementState.IsCrouching => crouchSettings,
            _ => standSettings,
        });
    }

    /// <summary>
    /// Sets only the goal. While there is a target, the next EntityLateUpdate replaces it.
    /// </summary>
    public void Apply(Settings settings) => _targetPosition = settings.localPosition;
}
