/*
 * Tells head boxes from body boxes, which decides where a missile's hit lands.
 */
namespace Torvane;

public enum HitBoxPosition : byte
{
    None = 0,
    Head = 1,
    Body = 2,
}
