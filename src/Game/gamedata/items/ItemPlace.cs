namespace Torvane;

/// <summary>Where a character keeps an item. What is changed must be stored again, or its owner isn't told.</summary>
internal sealed record ItemPlace(CharacterItem? Item, Action<CharacterItem> Store, Action Clear)
{
    public static ItemPlace RightHand(ICharacterData character)
    {
        var hands = character.EquipWeapons;
        return new(hands.rightHand, Store, () => Store(CharacterItem.Empty));

        void Store(CharacterItem item)
        {
            hands.rightHand = item;
            character.EquipWeapons = hands;
        }
    }

    public static ItemPlace LeftHand(ICharacterData character)
    {
        var hands = character.EquipWeapons;
        return new(hands.leftHand, Store, () => Store(CharacterItem.Empty));

        void Store(CharacterItem item)
        {
            hands.leftHand = item;
            character.EquipWeapons = hands;
        }
    }

    public static ItemPlace At(IList<CharacterItem> itemList, int index)
    {
        return new(index >= 0 && index < itemList.Count ? itemList[index] : null, item => itemList[index] = item, Clear);

        void Clear()
        {
            if (GameInstance.Singleton.IsLimitInventorySlot)
                itemList[index] = CharacterItem.Empty;
            else
                itemList.RemoveAt(index);
        }
    }
}
