/*
 * Reserved ids with their display titles, along with one rate. The angle brackets belong to the id
 * text, so a comparison has to use the whole constant, and an id is never meant for display.
 */
namespace Torvane;

public static class GameDataConst
{
    public const string EQUIP_POSITION_RIGHT_HAND = "<RIGHT_HAND>";
    public const string EQUIP_POSITION_LEFT_HAND = "<LEFT_HAND>";
    public const string DEFAULT_DAMAGE_ID = "<DEFAULT_DAMAGE>";
    public const string DEFAULT_DAMAGE_TITLE = "Physical";
    public const string DEFAULT_WEAPON_ID = "<DEFAULT_WEAPON>";
    public const string DEFAULT_WEAPON_TITLE = "Default Weapon";
    public const string UNKNOW_ARMOR_TYPE_ID = "<UNKNOW_ARMOR>";
    public const string UNKNOW_ARMOR_TYPE_TITLE = "Unknow Armor";
    public const string UNKNOW_WEAPON_TYPE_ID = "<UNKNOW_WEAPON>";
    public const string UNKNOW_WEAPON_TYPE_TITLE = "Unknow Weapon";
    public const float MaxIncreaseSuccessRate = 0.2f;
}
