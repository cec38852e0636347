/*
 * Selects which mask and highlight sprites FocusSystem looks up.
 */
namespace Brevant;

public enum EShapeType
{
    RECT = 0,
    CIRCLE = 1,
}
