using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>
/// A mark on the ground follows the pointer, or the stick, as far as the skill reaches. Unless the player points at somebody, it begins at
/// the foe for whom a blow would be, and stays with him until the pointer moves.
/// </summary>
public partial class DefaultAreaSkillAimController : Component, IAreaSkillAimController
{
    public const float GROUND_DETECTION_DISTANCE = 30;
    private const float PointerReach = 100;
    private const float Trembling = 6; // pixels

    private readonly Hit[] findGroundRaycastHits = new Hit[32];
    private int _lastUpdateFrame = -2;
    private bool _beginDragged;
    private Vector3? _restingPointer;
    private GameObject? _targetObject;

    /// <summary>Also in the frame after the last update.</summary>
    public virtual bool IsAiming => Time.Frame - _lastUpdateFrame < 2;

    public virtual AimPosition UpdateAimControls(Vector2 aimAxes, BaseAreaSkill skill, int skillLevel)
    {
        var isNew = !IsAiming;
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
            if (isNew)
                _restingPointer = GetPointer(camera);
            aimed = InputManager.AimsByStick()
                ? centre + GameplayUtils.GetDirectionByAxes(camera.Transform, aimAxes.X, aimAxes.Y) * distance
                : GameplayUtils.ClampPosition(centre, FindPointed(camera, centre, skill, skillLevel), distance);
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

    // Over the shoulder there is only the cross.
    protected virtual Vector3 GetPointer(Camera camera) =>
        BasePlayerCharacterController.Singleton is { IsShoulderViewEnabled: true }
            ? new(camera.PixelWidth / 2, camera.PixelHeight / 2, 0)
            : InputManager.MousePosition();

    protected override void OnDestroyed() => RemoveMark();

    // Who may know better than the pointer whom the player means: nobody once it has moved. The cross over the shoulder never moves, and
    // says what is meant.
    private BasePlayerCharacterController? FindJudge(Vector3 pointer, BaseAreaSkill skill)
    {
        if (_restingPointer is { } before && Vector3.Distance(pointer, before) > Trembling)
            _restingPointer = null;
        return _restingPointer is not null && skill.IsForEnemies && BasePlayerCharacterController.Singleton is { IsShoulderViewEnabled: false } controller ? controller : null;
    }

    // Trees that pass before the pointer while one runs don't move the mark, and above the horizon it is as far ahead as can be.
    private Vector3 FindPointed(Camera camera, Vector3 centre, BaseAreaSkill skill, int skillLevel)
    {
        var pointer = GetPointer(camera);
        if (MapPlane.IsFlat)
            return MapPlane.PointAt(camera, pointer);
        var judge = FindJudge(pointer, skill);
        camera.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        var count = Physics.Raycast(origin, direction, PointerReach, findGroundRaycastHits, GameInstance.Singleton.GetTargetLayerMask());
        Vector3? before = null;
        for (var i = 0; i < count; i++)
        {
            var hit = findGroundRaycastHits[i];
            if (hit.GameObject.Get<IGameEntity>()?.Entity is BaseCharacterEntity character)
            {
                if (character != GameInstance.PlayingCharacterEntity && judge?.IsPointedAt(character) != false)
                    return skill.FindMeetingPlace(character, skillLevel, centre);
            }
            else if (!hit.Collider.IsTrigger && hit.GameObject.Tag != BrevantCharacterController.TreeTag)
            {
                before ??= hit.Point;
                // It comes from above, so whoever stands behind a tent or a fence is meant, and not the canvas.
                if (hit.Collider is TerrainCollider)
                    break;
            }
        }
        var foe = before is { } place && judge?.IsFoeAt(place, mustBePointedAt: true) == true ? null : judge?.FindPlaceOfFoe(skill, skillLevel);
        return foe ?? before ?? origin + direction * PointerReach;
    }

    private void RemoveMark()
    {
        if (_targetObject.Exists())
            _targetObject.Destroy();
        _targetObject = null;
    }
}
