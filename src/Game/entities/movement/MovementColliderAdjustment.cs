/*
 * Watches the entity's movement state and gait after each update and reshapes the capsule when one
 * of them changes. The values of the frame before are kept for that comparison. They begin as dry
 * and None, so an entity that starts out standing keeps the capsule's own shape until its first
 * change.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Makes the body's capsule fit how the entity stands, crouches, crawls or swims.</summary>
public partial class MovementColliderAdjustment : BaseGameEntityComponent<BaseGameEntity>
{
    /// <summary>
    /// The numbers matter: Apply casts them straight to the capsule's Axis.
    /// </summary>
    public enum Direction
    {
        X = 0,
        Y = 1,
        Z = 2,
    }

    public partial struct Settings
    {
        public Vector3 center;
        public float radius;
        public float height;
        public Direction direction;
    }

    public Settings standSettings;
    public Settings crouchSettings;
    public Settings crawlSettings;
    public Settings swimSettings;

    private CapsuleCollider? _capsuleCollider;
    private bool _previousIsUnderWater;
    private ExtraMovementState _previousExtraMovementState;

    public override void EntityAwake() => _capsuleCollider = Get<CapsuleCollider>();

    public override void EntityLateUpdate()
    {
        if (!_capsuleCollider.Exists())
            return;
        var isUnderWater = Entity.MovementState.Has(MovementState.IsUnderWater);
        var extraState = Entity.ExtraMovementState;
        // Tested first, so that who dives and changes gait in the same frame gets the swimming
        // shape.
        if (isUnderWater && !_previousIsUnderWater)
        {
            Apply(swimSettings);
        }
        else if (!isUnderWater && _previousIsUnderWater || extraState != _previousExtraMovementState)
        {
            // Sprinting and walking have no shape of their own and use the standing one, as None
            // does.
            Apply(extraState switch
            {
                ExtraMovementState.IsCrawling => crawlSettings,
                ExtraMovementState.IsCrouching => crouchSettings,
                _ => standSettings,
            });
        }
        (_previousIsUnderWater, _previousExtraMovementState) = (isUnderWater, extraState);
    }

    /// <summary>
    /// Works at once and lasts until EntityLateUpdate notices the next change, since the shape
    /// isn't set anew in each frame.
    /// </summary>
    public void Apply(Settings settings)
    {
        if (!_capsuleCollider.Exists())
            return;
        _capsuleCollider.Centre = settings.center;
        _capsuleCollider.Radius = settings.radius;
        _capsuleCollider.Height = settings.height;
        _capsuleCollider.Axis = (int)settings.direction;
    }
}
