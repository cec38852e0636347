/*
 * Gives PlayerLook the player frames to choose from and show.
 */
namespace Torvane;

public partial class UIPlayerFrame : PlayerLook<PlayerFrame>
{
    protected override Dictionary<int, PlayerFrame> All => GameInstance.PlayerFrames;
}
