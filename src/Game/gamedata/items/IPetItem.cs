/*
 * Exposes the monster character that serves as pet, if any.
 */
namespace Torvane;

public partial interface IPetItem : IUsableItem
{
    BaseMonsterCharacterEntity? PetEntity { get; }
}
