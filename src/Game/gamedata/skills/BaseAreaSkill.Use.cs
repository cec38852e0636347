using Engine.Net;

namespace Torvane;

public abstract partial class BaseAreaSkill
{
    // A little more than the distance, because the user moves on while the message travels, and while he casts.
    private const float Tolerance = 1;
    private const float StepsBack = 3; // metres a second

    public override float GetCastDistance(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) => castDistance.GetAmount(skillLevel);

    public override bool HasCustomAimControls() => true;

    /// <param name="data">The skill's level.</param>
    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) =>
        BasePlayerCharacterController.Singleton?.AreaSkillAimController?.UpdateAimControls(aimAxes, this, (int)data[0]) ?? default;

    public override void FinishAimControls(bool isCancel) =>
        BasePlayerCharacterController.Singleton?.AreaSkillAimController?.FinishAimControls(isCancel);

    /// <summary>Clients name the place, so a server must not take any.</summary>
    protected bool IsWithinReach(BaseCharacterEntity skillUser, int skillLevel, Vector3 place) =>
        !skillUser.IsServer
        || float.IsFinite(place.LengthSquared())
        && Vector3.Distance(skillUser.EntityTransform.Position, place) <= GetCastDistance(skillUser, skillLevel, false) + Tolerance + StepsBack * GetCastDuration(skillLevel);

    /// <summary>Where it has to fall for whoever runs on while it is cast. He stops at whom he is after.</summary>
    public Vector3 FindMeetingPlace(BaseCharacterEntity runner, int skillLevel, Vector3 user)
    {
        var place = runner.EntityTransform.Position;
        if (!runner.MovementState.HasFlag(MovementState.Forward))
            return place;
        var way = runner.GetMoveSpeed() * (GetCastDuration(skillLevel) + applyDuration.GetAmount(skillLevel));
        var course = runner.EntityTransform.Forward;
        // Around trunks and in a bow, but he comes.
        if (runner.TryGetTargetEntity(out BaseCharacterEntity? prey) && Vector3.Dot(prey.EntityTransform.Position - place, course) > 0)
            return GameplayUtils.ClampPosition(place, prey.EntityTransform.Position, way);
        return place + course * MathF.Min(way, Vector3.Distance(place, user));
    }

    protected static void Warp(BaseCharacterEntity skillUser, Vector3 place) =>
        skillUser.Teleport(place, skillUser.MovementTransform.Rotation, false);

    /// <summary>An instance of the template where it's needed; the caller sets it up before it's told to clients.</summary>
    protected static T? Place<T>(BaseCharacterEntity skillUser, NetworkIdentity template, Vector3 place, Action<T> setup) where T : Component
    {
        var assets = skillUser.CurrentGameManager.Assets;
        var rotation = GameInstance.Singleton.GameplayRule.GetSummonRotation(skillUser);
        if (assets.GetObjectInstance(template.HashAssetId, place, rotation) is not { } instance || instance.Get<T>() is not { } area)
            return null;
        setup(area);
        assets.NetworkSpawn(instance);
        return area;
    }
}
