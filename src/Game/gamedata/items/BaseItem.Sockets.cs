namespace Torvane;

public abstract partial class BaseItem
{
    public static bool EnhanceSocketRightHandItem(IPlayerCharacterData character, int enhancerId, int socketIndex, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool EnhanceSocketLeftHandItem(IPlayerCharacterData character, int enhancerId, int socketIndex, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool EnhanceSocketEquipItem(IPlayerCharacterData character, int index, int enhancerId, int socketIndex, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool EnhanceSocketNonEquipItem(IPlayerCharacterData character, int index, int enhancerId, int socketIndex, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool RemoveEnhancerFromRightHandItem(IPlayerCharacterData character, int socketIndex, bool returnEnhancer, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool RemoveEnhancerFromLeftHandItem(IPlayerCharacterData character, int socketIndex, bool returnEnhancer, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool RemoveEnhancerFromEquipItem(IPlayerCharacterData character, int index, int socketIndex, bool returnEnhancer, out UITextKeys gameMessage) =>
        throw new NotImplementedException();

    public static bool RemoveEnhancerFromNonEquipItem(IPlayerCharacterData character, int index, int socketIndex, bool returnEnhancer, out UITextKeys gameMessage) =>
        throw new NotImplementedException();
}
