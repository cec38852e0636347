using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>A mark on the ground follows the pointer, or the stick, as far as the skill reaches.</summary>
public partial class DefaultAreaSkillAimController : Component, IAreaSkillAimController
{
    public const float GROUND_DETECTION_DISTANCE = 30;

    private readonly Hit[] findGroundRaycastHits = new Hit[32];
    private int _lastUpdateFrame = -2;
    private bool _beginDragged;
    private GameObject? _targetObject;

    /// <summary>Also in the frame after the last update.</summary>
    public virtual bool IsAiming => Time.Frame - _lastUpdateFrame < 2;

    public virtual AimPosition UpdateAimControls(Vector2 aimAxes, BaseAreaSkill skill, int skillLevel)
    {
        _lastUpdateFrame = Time.Frame;
        if (!_beginDragged && skill.targetObjectPrefab.Exists())
        {
            _beginDragged = true;
            RemoveMark();
            _targetObject = skill.targetObjectPrefab.Copy(active: true);
        }
        if (GameInstance.PlayingCharacterEntity is not { } character || !character.Exists())
            return default;
        var centre = character.EntityTransform.Position;
        var distance = skill.castDistance.GetAmount(skillLevel);
        var aimed = centre;
        if (Camera.Main is { } camera)
        {
            aimed = InputManager.AimsByStick()
                ? centre + GameplayUtils.GetDirectionByAxes(camera.Transform, aimAxes.X, aimAxes.Y) * distance
                : GameplayUtils.ClampPosition(centre, GameplayUtils.CursorWorldPosition(camera, GetPointer(camera)), distance);
        }
        // Up in a tree it would hit nobody.
        PhysicUtils.FindGroundedPosition(
            aimed,
            findGroundRaycastHits,
            GROUND_DETECTION_DISTANCE,
            GameInstance.Singleton.GetAreaSkillGroundDetectionLayerMask(),
            out var position,
            exceptionTag: BrevantCharacterController.TreeTag);
        if (_targetObject.Exists())
            _targetObject.Transform.Position = position;
        return AimPosition.CreatePosition(position);
    }

    public virtual void FinishAimControls(bool isCancel)
    {
        _beginDragged = false;
        RemoveMark();
    }

    protected virtual Vector3 GetPointer(Camera camera) => InputManager.MousePosition();

    protected override void OnDestroyed() => RemoveMark();

    private void RemoveMark()
    {
        if (_targetObject.Exists())
            _targetObject.Destroy();
        _targetObject = null;
    }
}
