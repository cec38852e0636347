/*
 * Each kind of document has a triple of constants: file name, menu path and sort number. The path
 * begins with Create, its slashes separate menu levels, and the text after the last slash repeats
 * the file name, so the two are changed together. Sort numbers are negative, unique and rise down
 * the list. Related kinds form blocks that count up by one and leave free numbers before the next
 * block. As constants they can serve as attribute arguments, but they are copied into assemblies
 * compiled against them, which need a rebuild after a change.
 */
namespace Torvane;

/// <summary>For authoring tools: how a new document of each kind is called, where their menu has it, and in which order.</summary>
public static partial class GameDataMenuConsts
{
    /// <summary>
    /// Holds the lowest number in the list, 1000 below the database block at -6999, so it comes
    /// first when sorted upwards.
    /// </summary>
    public const string DEFAULT_MESSAGE_MANAGER_FILE = "Default Message Manager";
    public const string DEFAULT_MESSAGE_MANAGER_MENU = "Create MessageManager/Default Message Manager";
    public const int DEFAULT_MESSAGE_MANAGER_ORDER = -7999;

    /// <summary>
    /// The block of databases shares the Create GameDatabase menu and takes -6999 to -6995. A
    /// further one would get -6994; the numbers from there to -6900 are unused.
    /// </summary>
    public const string GAME_DATABASE_FILE = "Game Database";
    public const string GAME_DATABASE_MENU = "Create GameDatabase/Game Database";
    public const int GAME_DATABASE_ORDER = -6999;
    /// <summary>
    /// Sits in the same menu as the plain game database, so the longer name is all that tells the
    /// two apart for an author.
    /// </summary>
    public const string RES_GAME_DATABASE_FILE = "Resources Folder Game Database";
    public const string RES_GAME_DATABASE_MENU = "Create GameDatabase/Resources Folder Game Database";
    public const int RES_GAME_DATABASE_ORDER = -6998;
    public const string NPC_DATABASE_FILE = "Npc Database";
    public const string NPC_DATABASE_MENU = "Create GameDatabase/Npc Database";
    public const int NPC_DATABASE_ORDER = -6997;
    public const string WARP_PORTAL_DATABASE_FILE = "Warp Portal Database";
    public const string WARP_PORTAL_DATABASE_MENU = "Create GameDatabase/Warp Portal Database";
    public const int WARP_PORTAL_DATABASE_ORDER = -6996;
    /// <summary>
    /// Listed among the databases although its name lacks the word, so look for it under Create
    /// GameDatabase.
    /// </summary>
    public const string IMPACT_EFFECTS_FILE = "Impact Effects";
    public const string IMPACT_EFFECTS_MENU = "Create GameDatabase/Impact Effects";
    public const int IMPACT_EFFECTS_ORDER = -6995;

    /// <summary>
    /// Stays in the Create GameDatabase menu but opens a block of its own, 96 above impact effects:
    /// -6995 + 96 = -6899.
    /// </summary>
    public const string GAME_LOCALIZE_FILE = "Game Locaize";
    public const string GAME_LOCALIZE_MENU = "Create GameDatabase/Game Locaize";
    public const int GAME_LOCALIZE_ORDER = -6899;

    /// <summary>
    /// Has its own menu, Create GameQuest. QUEST_MENU further down is a different entry, Create
    /// GameData/Quest, so the two triples must not be mixed.
    /// </summary>
    public const string GAME_QUEST_FILE = "Game Quest";
    public const string GAME_QUEST_MENU = "Create GameQuest/Game Quest";
    public const int GAME_QUEST_ORDER = -6799;

    /// <summary>
    /// The first entry under Create GameData. It sits directly in that menu, not in the Skill
    /// submenu, and its number is 700 below the currency's.
    /// </summary>
    public const string AUTO_UP_SKILL_FILE = "Auto Up Skill";
    public const string AUTO_UP_SKILL_MENU = "Create GameData/Auto Up Skill";
    public const int AUTO_UP_SKILL_ORDER = -6699;

    /// <summary>
    /// Nine kinds run from -5999 to -5991, directly under Create GameData. Putting one in the
    /// middle means renumbering those after it, while appending one takes -5990.
    /// </summary>
    public const string CURRENCY_FILE = "Currency";
    public const string CURRENCY_MENU = "Create GameData/Currency";
    public const int CURRENCY_ORDER = -5999;
    public const string PLAYER_CHARACTER_FILE = "Player Character";
    public const string PLAYER_CHARACTER_MENU = "Create GameData/Player Character";
    public const int PLAYER_CHARACTER_ORDER = -5998;
    public const string MONSTER_CHARACTER_FILE = "Monster Character";
    public const string MONSTER_CHARACTER_MENU = "Create GameData/Monster Character";
    public const int MONSTER_CHARACTER_ORDER = -5997;
    public const string CHARACTER_RACE_FILE = "Character Race";
    public const string CHARACTER_RACE_MENU = "Create GameData/Character Race";
    public const int CHARACTER_RACE_ORDER = -5996;
    public const string ATTRIBUTE_FILE = "Attribute";
    public const string ATTRIBUTE_MENU = "Create GameData/Attribute";
    public const int ATTRIBUTE_ORDER = -5995;
    public const string DAMAGE_ELEMENT_FILE = "Damage Element";
    public const string DAMAGE_ELEMENT_MENU = "Create GameData/Damage Element";
    public const int DAMAGE_ELEMENT_ORDER = -5994;
    public const string STATUS_EFFECT_FILE = "Status Effect";
    public const string STATUS_EFFECT_MENU = "Create GameData/Status Effect";
    public const int STATUS_EFFECT_ORDER = -5993;
    /// <summary>
    /// The path has a space, not a slash, after Item, which keeps the table directly in Create
    /// GameData and out of the Item submenu.
    /// </summary>
    public const string ITEM_DROP_TABLE_FILE = "Item Drop Table";
    public const string ITEM_DROP_TABLE_MENU = "Create GameData/Item Drop Table";
    public const int ITEM_DROP_TABLE_ORDER = -5992;
    /// <summary>
    /// Ends its block at -5991. The next number in use is -5799, so -5990 to -5800 are open.
    /// </summary>
    public const string ITEM_RANDOM_BY_WEIGHT_TABLE_FILE = "Item Random by Weight Table";
    public const string ITEM_RANDOM_BY_WEIGHT_TABLE_MENU = "Create GameData/Item Random by Weight Table";
    public const int ITEM_RANDOM_BY_WEIGHT_TABLE_ORDER = -5991;

    /// <summary>
    /// Skill stands twice in the path, first as the submenu and then as the entry. The other kinds
    /// in this block go into the same submenu, at -5798 to -5795.
    /// </summary>
    public const string SKILL_FILE = "Skill";
    public const string SKILL_MENU = "Create GameData/Skill/Skill";
    public const int SKILL_ORDER = -5799;
    public const string SIMPLE_AREA_ATTACK_SKILL_FILE = "Simple Area Attack Skill";
    public const string SIMPLE_AREA_ATTACK_SKILL_MENU = "Create GameData/Skill/Simple Area Attack Skill";
    public const int SIMPLE_AREA_ATTACK_SKILL_ORDER = -5798;
    public const string SIMPLE_AREA_BUFF_SKILL_FILE = "Simple Area Buff Skill";
    public const string SIMPLE_AREA_BUFF_SKILL_MENU = "Create GameData/Skill/Simple Area Buff Skill";
    public const int SIMPLE_AREA_BUFF_SKILL_ORDER = -5797;
    public const string SIMPLE_RESURRECTION_SKILL_FILE = "Simple Resurrection Skill";
    public const string SIMPLE_RESURRECTION_SKILL_MENU = "Create GameData/Skill/Simple Resurrection Skill";
    public const int SIMPLE_RESURRECTION_SKILL_ORDER = -5796;
    /// <summary>
    /// The next number in use after this one is -5699, for the first item, which leaves -5794 to
    /// -5700 for more skills.
    /// </summary>
    public const string SIMPLE_WARP_TO_TARGET_SKILL_FILE = "Simple Warp to Target Skill";
    public const string SIMPLE_WARP_TO_TARGET_SKILL_MENU = "Create GameData/Skill/Simple Warp to Target Skill";
    public const int SIMPLE_WARP_TO_TARGET_SKILL_ORDER = -5795;

    /// <summary>
    /// Fifteen kinds share the Item submenu, numbered -5699 to -5685 without a gap. A number is the
    /// block's start plus the position: the weapon item, two places on, has -5699 + 2 = -5697.
    /// </summary>
    public const string LEGACY_ITEM_FILE = "Legacy Item";
    public const string LEGACY_ITEM_MENU = "Create GameData/Item/Legacy Item";
    public const int LEGACY_ITEM_ORDER = -5699;
    public const string JUNK_ITEM_FILE = "Junk Item";
    public const string JUNK_ITEM_MENU = "Create GameData/Item/Junk Item";
    public const int JUNK_ITEM_ORDER = -5698;
    public const string WEAPON_ITEM_FILE = "Weapon Item";
    public const string WEAPON_ITEM_MENU = "Create GameData/Item/Weapon Item";
    public const int WEAPON_ITEM_ORDER = -5697;
    public const string SHIELD_ITEM_FILE = "Shield Item";
    public const string SHIELD_ITEM_MENU = "Create GameData/Item/Shield Item";
    public const int SHIELD_ITEM_ORDER = -5696;
    /// <summary>
    /// ARMOR_TYPE below is a separate triple outside the Item submenu. Weapons are split between
    /// WEAPON_ITEM and WEAPON_TYPE in the same way.
    /// </summary>
    public const string ARMOR_ITEM_FILE = "Armor Item";
    public const string ARMOR_ITEM_MENU = "Create GameData/Item/Armor Item";
    public const int ARMOR_ITEM_ORDER = -5695;
    public const string POTION_ITEM_FILE = "Potion Item";
    public const string POTION_ITEM_MENU = "Create GameData/Item/Potion Item";
    public const int POTION_ITEM_ORDER = -5694;
    public const string EXP_POTION_ITEM_FILE = "Exp Potion Item";
    public const string EXP_POTION_ITEM_MENU = "Create GameData/Item/Exp Potion Item";
    public const int EXP_POTION_ITEM_ORDER = -5693;
    public const string BUILDING_ITEM_FILE = "Building Item";
    public const string BUILDING_ITEM_MENU = "Create GameData/Item/Building Item";
    public const int BUILDING_ITEM_ORDER = -5692;
    public const string PET_ITEM_FILE = "Pet Item";
    public const string PET_ITEM_MENU = "Create GameData/Item/Pet Item";
    public const int PET_ITEM_ORDER = -5691;
    public const string MOUNT_ITEM_FILE = "Mount Item";
    public const string MOUNT_ITEM_MENU = "Create GameData/Item/Mount Item";
    public const int MOUNT_ITEM_ORDER = -5690;
    /// <summary>
    /// Belongs to the Item submenu and is numbered with the items; the SKILL triple is the one for
    /// the Skill submenu.
    /// </summary>
    public const string SKILL_ITEM_FILE = "Skill Item";
    public const string SKILL_ITEM_MENU = "Create GameData/Item/Skill Item";
    public const int SKILL_ITEM_ORDER = -5689;
    public const string SOCKET_ENHANCER_ITEM_FILE = "Socket Enhancer Item";
    public const string SOCKET_ENHANCER_ITEM_MENU = "Create GameData/Item/Socket Enhancer Item";
    public const int SOCKET_ENHANCER_ITEM_ORDER = -5688;
    public const string AMMO_ITEM_FILE = "Ammo Item";
    public const string AMMO_ITEM_MENU = "Create GameData/Item/Ammo Item";
    public const int AMMO_ITEM_ORDER = -5687;
    public const string WARP_TO_MAP_ITEM_FILE = "Warp to Map Item";
    public const string WARP_TO_MAP_ITEM_MENU = "Create GameData/Item/Warp to Map Item";
    public const int WARP_TO_MAP_ITEM_ORDER = -5686;
    /// <summary>
    /// Takes the last number of the item block. A sixteenth item would get -5684, still 85 below
    /// item refine.
    /// </summary>
    public const string WARP_TO_RESPAWN_POINT_ITEM_FILE = "Warp to Respawn Point Item";
    public const string WARP_TO_RESPAWN_POINT_ITEM_MENU = "Create GameData/Item/Warp to Respawn Point Item";
    public const int WARP_TO_RESPAWN_POINT_ITEM_ORDER = -5685;

    /// <summary>
    /// Returns to direct entries of Create GameData, at -5599 to -5597. A slash in place of the
    /// space in Item Refine would move it into the Item submenu.
    /// </summary>
    public const string ITEM_REFINE_FILE = "Item Refine";
    public const string ITEM_REFINE_MENU = "Create GameData/Item Refine";
    public const int ITEM_REFINE_ORDER = -5599;
    public const string EQUIPMENT_SET_FILE = "Equipment Set";
    public const string EQUIPMENT_SET_MENU = "Create GameData/Equipment Set";
    public const int EQUIPMENT_SET_ORDER = -5598;
    public const string WEAPON_TYPE_FILE = "Weapon Type";
    public const string WEAPON_TYPE_MENU = "Create GameData/Weapon Type";
    public const int WEAPON_TYPE_ORDER = -5597;

    /// <summary>
    /// Weapon Ability is a submenu, whereas Weapon Type just before is an entry. The block starts
    /// 98 above that entry: -5597 + 98 = -5499.
    /// </summary>
    public const string ZOOM_WEAPON_ABILITY_FILE = "Zoom Weapon Ability";
    public const string ZOOM_WEAPON_ABILITY_MENU = "Create GameData/Weapon Ability/Zoom Weapon Ability";
    public const int ZOOM_WEAPON_ABILITY_ORDER = -5499;
    public const string AIM_WEAPON_ABILITY_FILE = "Aim Weapon Ability";
    public const string AIM_WEAPON_ABILITY_MENU = "Create GameData/Weapon Ability/Aim Weapon Ability";
    public const int AIM_WEAPON_ABILITY_ORDER = -5498;

    /// <summary>
    /// The only member of its block; -5398 to -5300 are free for kinds that belong beside it.
    /// </summary>
    public const string ARMOR_TYPE_FILE = "Armor Type";
    public const string ARMOR_TYPE_MENU = "Create GameData/Armor Type";
    public const int ARMOR_TYPE_ORDER = -5399;

    /// <summary>
    /// The three managers share a submenu and a long common beginning. Their names differ only
    /// after the word by, so shortening them from the end would make them look alike.
    /// </summary>
    public const string EQUIPMENT_MODEL_BONES_SETUP_BY_HUMAN_BODY_BONES_MANAGER_FILE = "Equipment Model Bones Setup by Human Body Bones Manager";
    public const string EQUIPMENT_MODEL_BONES_SETUP_BY_HUMAN_BODY_BONES_MANAGER_MENU =
        "Create GameData/Equipment Model Bones Setup Manager/Equipment Model Bones Setup by Human Body Bones Manager";
    public const int EQUIPMENT_MODEL_BONES_SETUP_BY_HUMAN_BODY_BONES_MANAGER_ORDER = -5299;
    public const string EQUIPMENT_MODEL_BONES_SETUP_BY_BONE_NAMES_MANAGER_FILE = "Equipment Model Bones Setup by Bone Names Manager";
    public const string EQUIPMENT_MODEL_BONES_SETUP_BY_BONE_NAMES_MANAGER_MENU =
        "Create GameData/Equipment Model Bones Setup Manager/Equipment Model Bones Setup by Bone Names Manager";
    public const int EQUIPMENT_MODEL_BONES_SETUP_BY_BONE_NAMES_MANAGER_ORDER = -5298;
    public const string EQUIPMENT_MODEL_BONES_SETUP_BY_BONES_LIST_REPLACING_MANAGER_FILE = "Equipment Model Bones Setup by Bones List Replacing Manager";
    public const string EQUIPMENT_MODEL_BONES_SETUP_BY_BONES_LIST_REPLACING_MANAGER_MENU =
        "Create GameData/Equipment Model Bones Setup Manager/Equipment Model Bones Setup by Bones List Replacing Manager";
    public const int EQUIPMENT_MODEL_BONES_SETUP_BY_BONES_LIST_REPLACING_MANAGER_ORDER = -5297;

    /// <summary>
    /// Four kinds with little in common share this block, -5199 to -5196, as direct entries of
    /// Create GameData. Ammo type is not the ammo item, which is in the Item submenu.
    /// </summary>
    public const string AMMO_TYPE_FILE = "Ammo Type";
    public const string AMMO_TYPE_MENU = "Create GameData/Ammo Type";
    public const int AMMO_TYPE_ORDER = -5199;
    public const string VEHICLE_TYPE_FILE = "Vehicle Type";
    public const string VEHICLE_TYPE_MENU = "Create GameData/Vehicle Type";
    public const int VEHICLE_TYPE_ORDER = -5198;
    public const string ITEM_CRAFT_FORMULA_FILE = "Item Craft Formula";
    public const string ITEM_CRAFT_FORMULA_MENU = "Create GameData/Item Craft Formula";
    public const int ITEM_CRAFT_FORMULA_ORDER = -5197;
    public const string GACHA_FILE = "Gacha";
    public const string GACHA_MENU = "Create GameData/Gacha";
    public const int GACHA_ORDER = -5196;

    /// <summary>
    /// The MapInfo submenu draws on distant blocks: this entry has -5099, the guild war map -1299,
    /// and the other three start at -1199. Sorted upwards, this one leads.
    /// </summary>
    public const string MAP_INFO_FILE = "Map Info";
    public const string MAP_INFO_MENU = "Create GameData/MapInfo/Map Info";
    public const int MAP_INFO_ORDER = -5099;

    /// <summary>
    /// The NpcDialog submenu also gets the defender guild condition, whose number of -1249 puts it
    /// after the graph at -4998.
    /// </summary>
    public const string NPC_DIALOG_FILE = "Npc Dialog";
    public const string NPC_DIALOG_MENU = "Create GameData/NpcDialog/Npc Dialog";
    public const int NPC_DIALOG_ORDER = -4999;
    public const string NPC_DIALOG_GRAPH_FILE = "Npc Dialog Graph";
    public const string NPC_DIALOG_GRAPH_MENU = "Create GameData/NpcDialog/Npc Dialog Graph";
    public const int NPC_DIALOG_GRAPH_ORDER = -4998;

    /// <summary>
    /// Actions have a submenu of their own, NpcDialogAction, beside NpcDialog. Both increases come
    /// before both decreases, with item ahead of gold each time, from -4899 to -4896.
    /// </summary>
    public const string INCREASE_ITEM_DIALOG_ACTION_FILE = "Increase Item Dialog Action";
    public const string INCREASE_ITEM_DIALOG_ACTION_MENU = "Create GameData/NpcDialogAction/Increase Item Dialog Action";
    public const int INCREASE_ITEM_DIALOG_ACTION_ORDER = -4899;
    public const string INCREASE_GOLD_DIALOG_ACTION_FILE = "Increase Gold Dialog Action";
    public const string INCREASE_GOLD_DIALOG_ACTION_MENU = "Create GameData/NpcDialogAction/Increase Gold Dialog Action";
    public const int INCREASE_GOLD_DIALOG_ACTION_ORDER = -4898;
    public const string DECREASE_ITEM_DIALOG_ACTION_FILE = "Decrease Item Dialog Action";
    public const string DECREASE_ITEM_DIALOG_ACTION_MENU = "Create GameData/NpcDialogAction/Decrease Item Dialog Action";
    public const int DECREASE_ITEM_DIALOG_ACTION_ORDER = -4897;
    public const string DECREASE_GOLD_DIALOG_ACTION_FILE = "Decrease Gold Dialog Action";
    public const string DECREASE_GOLD_DIALOG_ACTION_MENU = "Create GameData/NpcDialogAction/Decrease Gold Dialog Action";
    public const int DECREASE_GOLD_DIALOG_ACTION_ORDER = -4896;

    /// <summary>
    /// Opens the longest run of direct entries in Create GameData, thirteen kinds from -4799 to
    /// -4787. They have no submenu, so only their numbers keep them together.
    /// </summary>
    public const string QUEST_FILE = "Quest";
    public const string QUEST_MENU = "Create GameData/Quest";
    public const int QUEST_ORDER = -4799;
    public const string HARVESTABLE_FILE = "Harvestable";
    public const string HARVESTABLE_MENU = "Create GameData/Harvestable";
    public const int HARVESTABLE_ORDER = -4798;
    public const string FACTION_FILE = "Faction";
    public const string FACTION_MENU = "Create GameData/Faction";
    public const int FACTION_ORDER = -4797;
    public const string PLAYER_ICON_FILE = "Player Icon";
    public const string PLAYER_ICON_MENU = "Create GameData/Player Icon";
    public const int PLAYER_ICON_ORDER = -4796;
    public const string PLAYER_FRAME_FILE = "Player Frame";
    public const string PLAYER_FRAME_MENU = "Create GameData/Player Frame";
    public const int PLAYER_FRAME_ORDER = -4795;
    public const string PLAYER_TITLE_FILE = "Player Title";
    public const string PLAYER_TITLE_MENU = "Create GameData/Player Title";
    public const int PLAYER_TITLE_ORDER = -4794;
    /// <summary>
    /// Filed with the other guild kinds as a direct entry, not in the Skill submenu, and numbered
    /// 1006 above the plain skill: -5799 + 1006 = -4793.
    /// </summary>
    public const string GUILD_SKILL_FILE = "Guild Skill";
    public const string GUILD_SKILL_MENU = "Create GameData/Guild Skill";
    public const int GUILD_SKILL_ORDER = -4793;
    public const string GUILD_ICON_FILE = "Guild Icon";
    public const string GUILD_ICON_MENU = "Create GameData/Guild Icon";
    public const int GUILD_ICON_ORDER = -4792;
    public const string SOCIAL_SYSTEM_SETTING_FILE = "Social System Setting";
    public const string SOCIAL_SYSTEM_SETTING_MENU = "Create GameData/Social System Setting";
    public const int SOCIAL_SYSTEM_SETTING_ORDER = -4791;
    public const string NEW_CHARACTER_SETTING_FILE = "New Character Setting";
    public const string NEW_CHARACTER_SETTING_MENU = "Create GameData/New Character Setting";
    public const int NEW_CHARACTER_SETTING_ORDER = -4790;
    /// <summary>
    /// The constant names leave the usual pattern here: this one has no FILE ending, and its menu
    /// and order constants begin with NEW and contain SETTING. The values still follow the common
    /// rules for path and number.
    /// </summary>
    public const string TUTORIAL_DIALOGUE_LIBRARY = "Tutorial Dialogue Library";
    public const string NEW_TUTORIAL_DIALOGUE_SETTING_MENU = "Create GameData/Tutorial Dialogue Library";
    public const int NEW_TUTORIAL_DIALOGUE_SETTING_ORDER = -4789;
    /// <summary>
    /// SETTING appears in the menu constant only, so TUTORIAL_TEMPLATE_SETTING_MENU goes with
    /// TUTORIAL_TEMPLATE_ORDER.
    /// </summary>
    public const string TUTORIAL_TEMPLATE = "Tutorial Template";
    public const string TUTORIAL_TEMPLATE_SETTING_MENU = "Create GameData/Tutorial Template";
    public const int TUTORIAL_TEMPLATE_ORDER = -4788;
    /// <summary>
    /// Its name extends that of the template above, so a text search for the shorter one finds both
    /// triples. It ends the block, and -4786 is the next free number.
    /// </summary>
    public const string TUTORIAL_TEMPLATE_LIBRARY = "Tutorial Template Library";
    public const string TUTORIAL_TEMPLATE_LIBRARY_SETTING_MENU = "Create GameData/Tutorial Template Library";
    public const int TUTORIAL_TEMPLATE_LIBRARY_ORDER = -4787;

    /// <summary>
    /// Leaves Create GameData for a menu of its own. The MMO network setting shares that menu but
    /// is numbered 2900 higher, at -1099.
    /// </summary>
    public const string NETWORK_SETTING_FILE = "Network Setting";
    public const string NETWORK_SETTING_MENU = "Create NetworkSetting/Network Setting";
    public const int NETWORK_SETTING_ORDER = -3999;

    /// <summary>
    /// The shop kinds share Create CashShop and run from -3499 to -3497. The block starts midway
    /// between the network setting at -3999 and the gameplay rule at -2999.
    /// </summary>
    public const string CASH_SHOP_DATABASE_FILE = "Cash Shop Database";
    public const string CASH_SHOP_DATABASE_MENU = "Create CashShop/Cash Shop Database";
    public const int CASH_SHOP_DATABASE_ORDER = -3499;
    public const string CASH_SHOP_ITEM_FILE = "Cash Shop Item";
    public const string CASH_SHOP_ITEM_MENU = "Create CashShop/Cash Shop Item";
    public const int CASH_SHOP_ITEM_ORDER = -3498;
    public const string CASH_PACKAGE_FILE = "Cash Package";
    public const string CASH_PACKAGE_MENU = "Create CashShop/Cash Package";
    public const int CASH_PACKAGE_ORDER = -3497;

    /// <summary>
    /// Starts three blocks of one entry each, 500 apart, at -2999, -2499 and -1999. Each has its
    /// own menu, so these numbers rank them against other menus, not against neighbours inside one.
    /// </summary>
    public const string DEFAULT_GAMEPLAY_RULE_FILE = "Default Gameplay Rule";
    public const string DEFAULT_GAMEPLAY_RULE_MENU = "Create GameplayRule/Default Gameplay Rule";
    public const int DEFAULT_GAMEPLAY_RULE_ORDER = -2999;

    public const string DEFAULT_GAME_SAVE_SYSTEM_FILE = "Default Game Save System";
    public const string DEFAULT_GAME_SAVE_SYSTEM_MENU = "Create GameSaveSystem/Default Game Save System";
    public const int DEFAULT_GAME_SAVE_SYSTEM_ORDER = -2499;

    public const string DEFAULT_DAY_NIGHT_TIME_UPDATER_FILE = "Default Day Night Time Updater";
    public const string DEFAULT_DAY_NIGHT_TIME_UPDATER_MENU = "Create DayNightTimeUpdater/Default Day Night Time Updater";
    public const int DEFAULT_DAY_NIGHT_TIME_UPDATER_ORDER = -1999;

    /// <summary>
    /// Numbered far from MAP_INFO, yet the path puts it in the same MapInfo submenu. The path
    /// decides the place, and the number only the rank.
    /// </summary>
    public const string GUILD_WAR_MAP_INFO_FILE = "Guild War Map Info";
    public const string GUILD_WAR_MAP_INFO_MENU = "Create GameData/MapInfo/Guild War Map Info";
    public const int GUILD_WAR_MAP_INFO_ORDER = -1299;

    /// <summary>
    /// The one block whose start does not end in 99: -1249 lies midway between the guild war map at
    /// -1299 and the castle wars map at -1199.
    /// </summary>
    public const string DEFENDER_GUILD_NPC_DIALOG_CONDITION_FILE = "Defender Guild Npc Dialog Condition";
    public const string DEFENDER_GUILD_NPC_DIALOG_CONDITION_MENU = "Create GameData/NpcDialog/Defender Guild Npc Dialog Condition";
    public const int DEFENDER_GUILD_NPC_DIALOG_CONDITION_ORDER = -1249;

    /// <summary>
    /// Three more entries for the MapInfo submenu, at -1199 to -1197. The numbers from -1196 to
    /// -1100 are open for others.
    /// </summary>
    public const string CASTLE_WARS_MAP_INFO_FILE = "Castle Wars Map Info";
    public const string CASTLE_WARS_MAP_INFO_MENU = "Create GameData/MapInfo/Castle Wars Map Info";
    public const int CASTLE_WARS_MAP_INFO_ORDER = -1199;
    public const string BATTLE_ROYALE_MAP_INFO_FILE = "Battle Royale Map Info";
    public const string BATTLE_ROYALE_MAP_INFO_MENU = "Create GameData/MapInfo/Battle Royale Map Info";
    public const int BATTLE_ROYALE_MAP_INFO_ORDER = -1198;
    public const string RAID_DUNGEON_MAP_INFO_FILE = "Raid Dungeon Map Info";
    public const string RAID_DUNGEON_MAP_INFO_MENU = "Create GameData/MapInfo/Raid Dungeon Map Info";
    public const int RAID_DUNGEON_MAP_INFO_ORDER = -1197;

    /// <summary>
    /// Has the highest number in the list and so comes last when sorted upwards; a kind meant to
    /// follow it needs a number above -1099.
    /// </summary>
    public const string MMO_NETWORK_SETTING_FILE = "MMO Network Setting";
    public const string MMO_NETWORK_SETTING_MENU = "Create NetworkSetting/MMO Network Setting";
    public const int MMO_NETWORK_SETTING_ORDER = -1099;
}
