namespace Torvane;

public partial class ArmorType : BaseGameData
{
    /// <summary>How many pieces of this type can be worn at once.</summary>
    public byte equippableSlots = 1;

    public string equipPosition = "";
    public bool isAccessary;
    public bool isSkin;
    public bool isArtifact;
    public bool isSoul;
    public bool isGuildBadge;

    public byte EquippableSlots => equippableSlots;

    public string EquipPosition => (equipPosition.Length > 0 ? equipPosition : Id).ToUpperInvariant();

    public bool IsAccessary => isAccessary;

    public bool IsSkin => isSkin;

    public bool IsArtifact => isArtifact;

    public bool IsSoul => isSoul;

    public bool IsGuildBadge => isGuildBadge;

    /// <summary>Makes this the type of armour that names none.</summary>
    public ArmorType GenerateDefaultArmorType()
    {
        Name = GameDataConst.UNKNOW_ARMOR_TYPE_ID;
        defaultTitle = GameDataConst.UNKNOW_ARMOR_TYPE_TITLE;
        return this;
    }
}
