/*
 * Registers with GameInstance the monster, vehicle, items and currencies that the skill's data
 * refers to, then has damageInfo prepare its own related data.
 */
namespace Torvane;

public partial class Skill
{
    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddCharacterEntities([summon.MonsterEntity]);
        GameInstance.AddVehicleEntities([mount.MountEntity]);
        GameInstance.AddItems([itemCraft.CraftingItem]);
        GameInstance.AddItems(itemCraft.RequireItems);
        GameInstance.AddCurrencies(itemCraft.RequireCurrencies);
        damageInfo.PrepareRelatesData();
    }
}
