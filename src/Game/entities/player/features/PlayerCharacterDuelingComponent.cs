/*
 * Keeps whether a duel is on and against whom; EndDueling clears the flag but leaves
 * DuelingCharacter as it is.
 */
namespace Torvane;

/// <summary>The player's duel with another.</summary>
public partial class PlayerCharacterDuelingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    public bool DuelingStarted { get; private set; }

    public BasePlayerCharacterEntity? DuelingCharacter { get; set; }

    public void EndDueling(BasePlayerCharacterEntity loser) => DuelingStarted = false;
}
