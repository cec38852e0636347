/*
 * Keeps one tap object's scene object, state number and tap count.
 */
namespace Brevant;

public partial class TapObjectData
{
    public GameObject? GameObject;
    public int CurrentState;
    public int tapCount;
}
