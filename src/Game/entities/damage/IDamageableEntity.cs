/*
 * Something with hit points that can be aimed at and can refuse damage; hit boxes implement it by
 * asking their entity.
 */
namespace Torvane;

public partial interface IDamageableEntity : IGameEntity
{
    bool IsImmune { get; }

    int CurrentHp { get; set; }

    Transform OpponentAimTransform { get; }

    bool IsInSafeArea { get; set; }

    bool CanReceiveDamageFrom(EntityInfo instigator);
}
