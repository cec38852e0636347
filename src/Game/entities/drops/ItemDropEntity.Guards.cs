using Brevant;

namespace Torvane;

// What a wolf lies on, or a robber has his feet on, nobody takes in passing.
public partial class ItemDropEntity
{
    /// <summary>Metres around it in which no foe may be left; 0 if it's free to take.</summary>
    [Authored] private float guardedWithin;

    internal float GuardedWithin => guardedWithin;

    private BaseMonsterCharacterEntity? FindGuard(BaseCharacterEntity character)
    {
        if (guardedWithin <= 0)
            return null;
        foreach (var foe in character.FindAliveEntities<BaseMonsterCharacterEntity>(
            EntityTransform.Position, guardedWithin, false, true, false, 1 << CurrentGameInstance.monsterLayer))
        {
            if (foe.Characteristic == MonsterCharacteristic.Aggressive)
                return foe;
        }
        return null;
    }

    private static void TellOf(BaseMonsterCharacterEntity guard) => ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_GUARDED_BY"), guard.EntityTitle));
}
