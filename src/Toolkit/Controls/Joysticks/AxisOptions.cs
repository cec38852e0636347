/*
 * Names the axes a stick may use; Both is the default.
 */
namespace Toolkit;

public enum AxisOptions
{
    Both = 0,
    Horizontal = 1,
    Vertical = 2,
}
