using Engine.Net;

namespace Torvane;

public abstract partial class BaseAreaSkill
{
    // A little more than the distance, because the user moves on while the message travels, and while he casts.
    private const float Tolerance = 1;
    private const float StepsBack = 3; // metres a second
    private const float Release = 0.3f; // seconds from the end of the cast until it leaves the hand
    private const float Early = 1; // seconds by which he may be later than he seems

    /// <summary>The template of what it puts there, if anything.</summary>
    protected virtual EffectPoolDescriptor? Area => null;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        if (!Area.Exists())
            return;
        Area.InitPrefab();
        GameInstance.AddOtherNetworkObjects([Area.Get<NetworkIdentity>()]);
    }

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

    /// <summary>Where it has to fall for whoever moves on until it takes effect. He stops where he can strike whom he is after.</summary>
    public Vector3 FindMeetingPlace(BaseCharacterEntity runner, int skillLevel, Vector3 user)
    {
        var place = runner.EntityTransform.Position;
        if (!runner.CanMove())
            return place;
        var delay = GetCastDuration(skillLevel) + Release + applyDuration.GetAmount(skillLevel);
        var runs = runner.MovementState.HasFlag(MovementState.Forward);
        var course = runner.EntityTransform.Forward;
        // A monster that stands far from its prey only rests or winds up, and comes before the cast is over.
        if (runner.TryGetTargetEntity(out BaseCharacterEntity? prey)
            && (runs ? Vector3.Dot(prey.EntityTransform.Position - place, course) > 0 : runner.Get<BaseMonsterActivityComponent>() is not null))
        {
            // Whoever charges is there by then, or past his prey.
            if (runner.UsingSkill is HeavyBlow { leap: > 0 })
                return prey.EntityTransform.Position;
            // Rather before him than behind: he runs into it, but never back.
            var way = runner.CachedData.MoveSpeed * (delay + Early);
            var room = Vector3.Distance(place, prey.EntityTransform.Position) - runner.GetAttackDistance(false);
            return GameplayUtils.ClampPosition(place, prey.EntityTransform.Position, Math.Clamp(room, 0, way));
        }
        return runs ? place + course * MathF.Min(runner.GetMoveSpeed() * delay, Vector3.Distance(place, user)) : place;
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
