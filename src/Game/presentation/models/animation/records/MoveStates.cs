/*
 * One whole-body state for each of eight directions, so that diagonals can have clips of their
 * own.
 */
namespace Torvane;

public partial struct MoveStates
{
    public AnimState forwardState;
    public AnimState backwardState;
    public AnimState leftState;
    public AnimState rightState;
    public AnimState forwardLeftState;
    public AnimState forwardRightState;
    public AnimState backwardLeftState;
    public AnimState backwardRightState;
}
