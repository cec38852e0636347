/*
 * Selects which AimPosition fields are sent; Deserialize takes Direction as the highest value.
 */
namespace Torvane;

public enum AimPositionType
{
    None = 0,
    Position = 1,
    Direction = 2,
}
