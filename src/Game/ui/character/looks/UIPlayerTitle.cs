/*
 * Gives PlayerLook the player titles to choose from and show.
 */
namespace Torvane;

public partial class UIPlayerTitle : PlayerLook<PlayerTitle>
{
    protected override Dictionary<int, PlayerTitle> All => GameInstance.PlayerTitles;
}
