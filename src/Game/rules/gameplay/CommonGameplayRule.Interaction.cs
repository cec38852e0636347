/*
 * Decides whether a character may use an object, and where and how its summons appear. The check
 * for use runs from cheap to costly: the character's state, the lookup of the object, the reach of
 * a crafting source, and last a ray against buildings. The summon methods stand apart from it and
 * only read the summoner's place.
 */
using Engine.Space;

namespace Torvane;

public partial class CommonGameplayRule
{
    /// <summary>A wall of a player's building keeps hands off what is behind it; nothing else does.</summary>
    public override bool CanInteractEntity(BaseCharacterEntity character, uint objectId)
    {
        if (!character.Exists() || !character.CanDoActions())
            return false;
        if (!character.CurrentGameManager.Exists() || !character.CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out BaseGameEntity? entity))
            return false;
        var position = character.EntityTransform.Position;
        var target = entity.EntityTransform.Position;
        // Only crafting sources have their reach tested here; for other objects this method sets
        // no limit of distance.
        if (entity is ICraftingQueueSource source && !source.IsInCraftDistance(position))
            return false;
        var physics = character.FindPhysicFunctions;
        // The mask holds the building layer alone, so nothing on another layer can block.
        var count = physics.Raycast(
            character.MeleeDamageTransform.Position,
            (target - position).Normalized(),
            Vector3.Distance(position, target),
            1 << GameInstance.Singleton.buildingLayer,
            Triggers.Ignore
        );
        for (var i = 0; i < count; i++)
        {
            if (physics.GetRaycastObject(i).Get<IGameEntity>() is not { } hit)
                continue;
            // The first hit that decides ends the loop, so the outcome depends on the order of the
            // hits.
            if (hit.GetObjectId() == objectId)
                return true;
            if (hit.Entity is BuildingEntity { IsSceneObject: false })
                return false;
        }
        return true;
    }

    /// <summary>At one of four places around the summoner.</summary>
    public override Vector3 GetSummonPosition(BaseCharacterEntity character)
    {
        if (!character.Exists())
            return Vector3.Zero;
        var distance = (GameInstance.Singleton.minSummonDistance + GameInstance.Singleton.maxSummonDistance) / 2;
        // Only the signs count: with limits 2 and 4, (0.3, -0.7) gives the offset (3, -3).
        var point = SharedRandom.InsideUnitCircle;
        return character.EntityTransform.Position
            + MapPlane.Across(distance * MathF.Sign(point.X), distance * MathF.Sign(point.Y));
    }

    public override Quaternion GetSummonRotation(BaseCharacterEntity character) =>
        character.Exists() && !MapPlane.IsFlat ? character.EntityTransform.Rotation : Quaternion.Identity;
}
