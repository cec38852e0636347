/*
 * Kinds of goal for a navigator; CameraMapNavigator creates its own as PIN_MAP.
 */
namespace Brevant;

public enum ENavigatorType
{
    MAINQUEST = 0,
    MONSTERS = 1,
    NPC = 2,
    PIN_MAP = 3,
}
