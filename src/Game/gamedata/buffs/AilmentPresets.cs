/*
 * Names the ready-made bans a buff can carry as its ailment.
 */
namespace Torvane;

public enum AilmentPresets
{
    None = 0,
    Stun = 1,
    Mute = 2,
    Freeze = 3,
}
