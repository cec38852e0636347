namespace Torvane;

public abstract partial class BaseItem
{
    public ItemRepairPrice GetRepairPrice(float durability) => GetRepairPrice(durability, out _);

    public ItemRepairPrice GetRepairPrice(float durability, out float maxDurability) => throw new NotImplementedException();

    public bool CanRepair(IPlayerCharacterData character, float durability, out float maxDurability, out ItemRepairPrice repairPrice) =>
        CanRepair(character, durability, out maxDurability, out repairPrice, out _);

    public bool CanRepair(IPlayerCharacterData character, float durability, out float maxDurability, out ItemRepairPrice repairPrice, out UITextKeys gameMessageType) =>
        throw new NotImplementedException();

    public static bool RepairRightHandItem(IPlayerCharacterData character, out UITextKeys gameMessageType) => throw new NotImplementedException();

    public static bool RepairLeftHandItem(IPlayerCharacterData character, out UITextKeys gameMessageType) => throw new NotImplementedException();

    public static bool RepairEquipItem(IPlayerCharacterData character, int index, out UITextKeys gameMessageType) => throw new NotImplementedException();

    public static bool RepairNonEquipItem(IPlayerCharacterData character, int index, out UITextKeys gameMessageType) => throw new NotImplementedException();
}
