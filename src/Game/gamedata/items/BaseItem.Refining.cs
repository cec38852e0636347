namespace Torvane;

public abstract partial class BaseItem
{
    public bool TryGetItemRefineLevel(int level, out ItemRefineLevel refineLevel) => throw new NotImplementedException();

    public bool CanRefine(IPlayerCharacterData character, int level, int[]? enhancerDataIds) => CanRefine(character, level, enhancerDataIds, out _);

    public bool CanRefine(IPlayerCharacterData character, int level, int[]? enhancerDataIds, out UITextKeys gameMessage) => throw new NotImplementedException();

    public static bool RefineRightHandItem(IPlayerCharacterData character, int[]? enhancerDataIds, out UITextKeys gameMessageType) => throw new NotImplementedException();

    public static bool RefineLeftHandItem(IPlayerCharacterData character, int[]? enhancerDataIds, out UITextKeys gameMessageType) => throw new NotImplementedException();

    public static bool RefineEquipItem(IPlayerCharacterData character, int itemIndex, int[]? enhancerDataIds, out UITextKeys gameMessageType) =>
        throw new NotImplementedException();

    public static bool RefineNonEquipItem(IPlayerCharacterData character, int itemIndex, int[]? enhancerDataIds, out UITextKeys gameMessageType) =>
        throw new NotImplementedException();
}
