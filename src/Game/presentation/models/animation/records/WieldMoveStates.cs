/*
 * The counterpart of MoveStates for the left hand: eight directions, but as ActionState, which can
 * carry a bone mask.
 */
namespace Torvane;

public partial struct WieldMoveStates
{
    public ActionState forwardState;
    public ActionState backwardState;
    public ActionState leftState;
    public ActionState rightState;
    public ActionState forwardLeftState;
    public ActionState forwardRightState;
    public ActionState backwardLeftState;
    public ActionState backwardRightState;
}
