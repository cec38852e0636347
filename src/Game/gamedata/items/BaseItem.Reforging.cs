namespace Torvane;

public abstract partial class BaseItem
{
    public bool CanReforge(IPlayerCharacterData character, int level) => CanReforge(character, level, out _);

    public bool CanReforge(IPlayerCharacterData character, int level, out UITextKeys gameMessage) => throw new NotImplementedException();

    public bool IsReforgeMeetRequirement(IPlayerCharacterData player, int level) => throw new NotImplementedException();

    public static bool ReforgeNonEquipItem(IPlayerCharacterData character, int itemIndex, out UITextKeys gameMessageType) => throw new NotImplementedException();
}
