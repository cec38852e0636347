using Brevant;

namespace Torvane;

// What a wolf lies on, or a robber has his feet on, nobody takes in passing.
public partial class ItemDropEntity
{
    private const float SightOfKeepers = 14; // twice as far as guards notice who only walks by
    private const float AsideOfSight = 0.7f; // of 1: 45 degrees to each side

    /// <summary>Metres around it in which no foe may be left; 0 if it's free to take.</summary>
    [Authored] private float guardedWithin;

    /// <summary>They let it go while they look elsewhere or something stands between, but come for whoever reaches for it before their eyes.</summary>
    [Authored] private bool isOnlyWatched;

    internal float GuardedWithin => guardedWithin;

    /// <summary>The same, unless a thief could have it.</summary>
    internal float KeptWithin => isOnlyWatched ? 0 : guardedWithin;

    private BaseMonsterCharacterEntity? FindGuard(BaseCharacterEntity character)
    {
        if (guardedWithin <= 0)
            return null;
        foreach (var foe in character.FindAliveEntities<BaseMonsterCharacterEntity>(
            EntityTransform.Position, guardedWithin, false, true, false, 1 << CurrentGameInstance.monsterLayer))
        {
            if (foe.Characteristic == MonsterCharacteristic.Aggressive && (!isOnlyWatched || Sees(foe, character)))
                return foe;
        }
        return null;
    }

    // Whoever fights the thief has his eyes on him. A bear doesn't mind.
    private static bool Sees(BaseMonsterCharacterEntity guard, BaseCharacterEntity thief) =>
        guard.CharacterDatabase.AllyId != 0
        && (guard.GetTargetEntity() == thief
            || guard.TryGet<MonsterActivityComponent>(out var life) && life.MayBeCalled
            && Vector3.Dot(guard.EntityTransform.Forward, (thief.EntityTransform.Position - guard.EntityTransform.Position).Normalized()) > AsideOfSight
            && !Shelter.IsBetween(guard, thief));

    // What lies among people is theirs. One who looks that way comes, unless he fights already, and calls his friends.
    private void TellKeepers(BaseCharacterEntity thief)
    {
        if (SpawnArea is null || plant is not null)
            return;
        var place = EntityTransform.Position;
        var keeper = thief.FindAliveEntities<BaseMonsterCharacterEntity>(place, SightOfKeepers, false, true, false, 1 << CurrentGameInstance.monsterLayer)
            .Where(foe => foe is { Characteristic: MonsterCharacteristic.Aggressive, CharacterDatabase.AllyId: not 0 }
                && foe.TryGet<MonsterActivityComponent>(out var life) && life.MayBeCalled
                && !foe.TryGetTargetEntity(out BaseCharacterEntity? _)
                && Vector3.Dot(foe.EntityTransform.Forward, place - foe.EntityTransform.Position) > 0)
            .MinBy(foe => Vector3.DistanceSquared(foe.EntityTransform.Position, place));
        keeper?.SetAttackTarget(thief);
        keeper?.NotifyEnemySpotted(thief);
    }

    private void TellOf(BaseMonsterCharacterEntity guard) =>
        ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText(isOnlyWatched ? "TEXT_SEEN_BY" : "TEXT_GUARDED_BY"), guard.EntityTitle));
}
