/*
 * Names the kinds of thing a hotkey can refer to, as one byte.
 */
namespace Torvane;

public enum HotkeyType : byte
{
    None = 0,
    Skill = 1,
    Item = 2,
    GuildSkill = 3,
}
