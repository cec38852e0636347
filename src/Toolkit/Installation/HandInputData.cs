/*
 * Holds a hand's positions, direction and force, with Force at -1 until set.
 */
namespace Toolkit;

public class HandInputData
{
    public Vector2 LastPosition;
    public Vector2 Position;
    public Vector2 Direction;
    public float Force = -1;
}
